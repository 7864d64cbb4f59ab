/*
 * Tracks the friends a player has brought in and the rank prizes they earn. AddFriend records a
 * friend and offers newly reached prizes in the inbox; Claim pays one into the wallet. Both rely
 * on OpenRanks, which derives the reached, unclaimed ranks from FriendsTrackState and the content
 * table, so no separate list of open prizes is kept.
 */
using Varnu.NotificationHub;

namespace Gridora.Server;

/// <summary>Prizes for bringing friends into the game. A prize is offered in the inbox and claimed from there.</summary>
static class FriendsTrack
{
    /// <summary>Counts a friend once, and offers the prize of each rank that this reaches.</summary>
    public static void AddFriend(World world, Player player, Player friend)
    {
        var track = world.StateOf<FriendsTrackState>(player);
        // Neither the player nor a friend already counted adds a point.
        if (friend.Id == player.Id || track.Friends.Contains(friend.Id))
            return;

        // The friend must be added before the prizes are offered, because OpenRanks compares each
        // rank with the number of friends.
        track.Friends.Add(friend.Id);
        OfferPrizes(world, player, friend);
        world.Send(player.Id, Describe(track));
    }

    /// <summary>Puts every reached, unclaimed prize into the inbox unless it is there.</summary>
    public static void OfferPrizes(World world, Player player, Player sender)
    {
        // The fixed id per rank shows whether the offer is already in the inbox, so repeated calls
        // do not duplicate it.
        foreach (var (rank, prizes) in OpenRanks(world, player).Where(open => Inbox.Find(player, NotificationId(open.Rank)) == null))
            Inbox.Put(world, player, sender, new()
            {
                NotificationId = NotificationId(rank),
                FriendsTrackBonus = new()
                {
                    Prize = new() { Rank = rank },
                    Bonus = { prizes.Select(prize => new FriendsTrackBonus.Types.Bonus { ProductId = prize.Product, Quantity = (ulong)prize.Amount }) },
                },
            });
    }

    public static void Answer(Caller caller) => caller.Reply(Describe(caller.World.StateOf<FriendsTrackState>(caller.Player)));

    public static void Claim(Caller caller, FriendsTrackClaimRequest request)
    {
        var (world, player) = (caller.World, caller.Player);
        // Find returns rank 0 with null prizes when no open rank matches. The pattern rejects the
        // null, so an unreached, claimed or missing rank ends in NotEligible.
        if (OpenRanks(world, player).Find(open => open.Rank == request.Prize?.Rank) is not (var rank, { } prizes))
        {
            caller.Reply(new() { FriendsTrackClaimResponse = new() { Failure = FriendsTrackClaimResponse.Types.FTFailure.NotEligible } });
            return;
        }

        var track = world.StateOf<FriendsTrackState>(player);
        // Recording the rank closes it for later claims and offers, and has to come before ToWire
        // so that the reply shows it as claimed.
        track.ClaimedRanks.Add(rank);
        Inbox.Remove(player, NotificationId(rank));
        caller.Reply(new()
        {
            FriendsTrackClaimResponse = new() { Response = new() { Success = Wallet.Change(world, player, prizes), TrackState = ToWire(track) } },
        });
    }

    static List<(uint Rank, IReadOnlyList<(string Product, int Amount)> Prizes)> OpenRanks(World world, Player player)
    {
        var track = world.StateOf<FriendsTrackState>(player);
        // A row with friends_num 3 opens at the third friend and stays open with more, until its
        // rank is claimed.
        return
        [
            .. world.Content.Rows("friendsTrackRanks")
                .Where(row => row.Int("friends_num") <= track.Friends.Count && !track.ClaimedRanks.Contains((uint)row.Int("rank")))
                .Select(row => ((uint)row.Int("rank"), row.Prizes("prize"))),
        ];
    }

    static string NotificationId(uint rank) => $"friends-track-{rank}";

    static FromServer Describe(FriendsTrackState track) => new() { FriendsTrackResponse = new() { Response = new() { TrackState = ToWire(track) } } };

    static FTState ToWire(FriendsTrackState track) =>
        new() { Points = (uint)track.Friends.Count, ClaimedPrizes = { track.ClaimedRanks.Select(rank => new FTPrize { Rank = rank }) } };
}
