/*
 * Maps each kind's name to an action that creates the entry by running the game's own features,
 * such as gifts, throws, invites and applications, instead of writing to the inbox here. The
 * actions choose a bot or club to act as the other party and, where needed, first arrange what the
 * feature requires. Callers check the name against Kinds, then call Send inside the world's turn,
 * as InboxFeature does.
 */
namespace Gridora.Server;

/// <summary>Sends one inbox entry of a chosen kind from a bot, for the switchboard. Each can be claimed or answered like a real one.</summary>
static class SampleEntries
{
    static readonly Dictionary<string, Action<World, Player>> kinds = new()
    {
        ["gift"] = (world, player) => Gift(world, player, Products.Energy, 10),
        ["yards"] = (world, player) => Gift(world, player, Spins.Yards, 120),
        ["helmet"] = (world, player) => Loss(world, player, scores: false),
        ["experience"] = (world, player) => Loss(world, player, scores: true),
        ["protection"] = Protection.Grant,
        ["invite"] = Invite,
        ["request"] = Request,
        ["accepted"] = (world, player) => Outcome(world, player, accepted: true),
        ["refused"] = (world, player) => Outcome(world, player, accepted: false),
        ["referral"] = (world, player) => InboxBonuses.GiveReferralBonus(world, player, AnyBot(world)),
        ["sign-in"] = InboxBonuses.OfferSignInBonus,
        ["friends"] = (world, player) => FriendsTrack.AddFriend(world, player, AnyBot(world)),
    };

    public static IEnumerable<string> Kinds => kinds.Keys;

    public static void Send(World world, Player player, string kind) => kinds[kind](world, player);

    static Player AnyBot(World world) => world.Random.Pick(world.Records.Where<Player>(player => player.IsBot));

    /// <summary>
    /// Keeps the clubs for which Clubs.WhyNot has no objection to this player. A player without a
    /// club has a null ClubId, which excludes none.
    /// </summary>
    static List<Club> OtherClubs(World world, Player player) => world.Records.Where<Club>(club => club.Id != player.ClubId && Clubs.WhyNot(world, player, club) == null);

    static void Gift(World world, Player player, string product, uint quantity) =>
        Gifts.Deliver(world, AnyBot(world), player, new() { GiftId = world.Random.NextId(), ProductId = product, Quantity = quantity });

    static void Loss(World world, Player player, bool scores)
    {
        // A player who has nothing to lose gets no entry.
        var product = scores ? Products.Experience : Products.Helmets;
        // Grants one unit only to a player who holds none, so an existing balance is not topped
        // up.
        if (!player.Holds(product, 1))
            Wallet.Change(world, player, (product, 1));
        Throws.ChargeDefender(world, AnyBot(world), player, scores);
    }

    /// <summary>Each call is from another member of the same club.</summary>
    static void Invite(World world, Player player)
    {
        var members = OtherClubs(world, player).SelectMany(club => club.Members).Select(world.Records.Get<Player>);
        // Takes the first member whose status towards the player is Invitable, which is how
        // repeated calls move on to another host. First throws if no such member is left.
        Invites.Deliver(world, members.First(host => Invites.StatusOf(world, host, player) == Varnu.Teams.Player.Types.InviteStatus.Invitable), player);
    }

    /// <summary>Reaches the player only as a captain.</summary>
    static void Request(World world, Player player)
    {
        var club = world.Records.Get<Club>(player.ClubId ?? "");
        // The applicant is a bot created for this call, so repeated calls do not reuse one.
        Applications.Open(world, Bots.CreateFreeAgent(world, club), club);
    }

    static void Outcome(World world, Player player, bool accepted)
    {
        var club = world.Random.Pick(OtherClubs(world, player));
        // Runs both halves at once: the player's application is opened, then decided in the name
        // of the club's first listed captain.
        Applications.Decide(world, Applications.Open(world, player, club), world.Records.Get<Player>(club.Captains.First()), accepted);
    }
}
