/*
 * Connects the friends track to the server: client requests go to FriendsTrack, and a login renews
 * its offers. It also keeps the track valid when an account is deleted, and tells the client its
 * test group. The switchboard endpoint fills a track with bots through the same AddFriend that
 * counts real friends.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

sealed class FriendsTrackFeature : Feature
{
    const string TestId = "friends_track_enabled";

    public override void Register(Registry registry)
    {
        registry.Request(RequestType.FriendsTrackRequest, (caller, _) => FriendsTrack.Answer(caller));
        registry.Request(RequestType.FriendsTrackClaimRequest, (caller, request) => FriendsTrack.Claim(caller, request.FriendsTrackClaimRequest));
        // Restores offers for open ranks that are missing from the inbox, with the player as
        // sender.
        registry.On<LoggedIn>((world, login) => FriendsTrack.OfferPrizes(world, login.Player, login.Player));

        registry.On<AccountDeleted>((world, deleted) =>
        {
            // Each id is converted in place and none is removed, so the player keeps the points.
            foreach (var track in world.Records.Where<FriendsTrackState>(track => track.Friends.Contains(deleted.Player.Id)))
                track.Friends = track.Friends.ConvertAll(deleted.Mask);
        });
        // The client shows the track only to group "a". The switchboard can force another.
        registry.On<BuildingLoginReply>((world, login) =>
            login.Reply.LoginSuccess.AbTestAssignments.Add(new Varnu.Lobby.ABTestAssignment { TestId = TestId, GroupId = GroupOf(world, login.Player) }));
    }

    /// <summary>Counts bots as friends that the player has brought in.</summary>
    public override void MapSwitchboard(IEndpointRouteBuilder board, World world) =>
        board.MapPost("/friends-track", (string player, int friends) => world.Do(() =>
        {
            var referrer = world.Records.Get<Player>(player);
            var known = world.StateOf<FriendsTrackState>(referrer).Friends;
            // ToList settles the choice before AddFriend changes the list that the filter reads.
            // If fewer bots are left than requested, only those are added.
            foreach (var bot in world.Records.Where<Player>(other => other.IsBot && !known.Contains(other.Id)).Take(friends).ToList())
                FriendsTrack.AddFriend(world, referrer, bot);
        }));

    /// <summary>
    /// Group "a" applies unless a forced group is stored for this test.
    /// </summary>
    static string GroupOf(World world, Player player) => world.Records.Find<ForcedTestGroups>(player.Id)?.Groups.GetValueOrDefault(TestId) ?? "a";
}
