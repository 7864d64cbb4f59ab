/*
 * Connects the season pass to the server: requests and world events go on to SeasonTrack, while
 * the switchboard commands change the stored progress or calendar directly. Both commands run
 * inside world.Do and end by sending the new status, to one player after a change of points but to
 * everybody online after a change of time, because all players share one calendar.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>The season pass: a track of prizes that players pass with the points in their rewards.</summary>
sealed class SeasonPassFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.SeasonTrackRequest, (caller, _) => caller.Reply(SeasonTrack.Status(caller.World, caller.Player)));
        registry.Request(RequestType.SeasonTrackClaimRequest, (caller, request) =>
            caller.Reply(new() { SeasonTrackClaimResponse = SeasonTrack.Claim(caller.World, caller.Player, request.SeasonTrackClaimRequest) }));
        registry.On<SeasonPointsCollected>((world, collected) => SeasonTrack.AddPoints(world, collected.Player, collected.SeasonId, collected.Points));
        registry.On<StorePurchaseMade>((world, purchase) =>
        {
            if (purchase.ProductType == SeasonTrack.GoldPassType)
                SeasonTrack.GiveGoldPass(world, purchase.Player);
        });
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        board.MapPost("/pass-points", (string player, int points) => world.Do(() =>
        {
            // Replaces the points instead of adding to them. PassProgress.Of first moves the
            // player to the current season, so the new value lands there.
            PassProgress.Of(world, world.Records.Get<Player>(player)).Points = Math.Max(0, points);
            SendStatus(world, player);
        }));
        // Sets the time left of the current status, or of the given one: ComingSoon, Active or Extended.
        board.MapPost("/pass-time", (int seconds, STStatus? status) => world.Do(() =>
        {
            var calendar = PassCalendar.Of(world);
            // Without a status, the current one is kept. With Extended and 0 seconds, the next
            // start is now, so the next PassCalendar.Of begins the following season.
            calendar.MoveTo(world.Now, status ?? calendar.StatusAt(world.Now), TimeSpan.FromSeconds(Math.Max(0, seconds)));
            foreach (var player in world.Online.Keys)
                SendStatus(world, player);
        }));
    }

    static void SendStatus(World world, string playerId) => world.Send(playerId, SeasonTrack.Status(world, world.Records.Get<Player>(playerId)));
}
