/*
 * Tells a client whether the live match reward can be collected, and pays it. Both requests rely
 * on IsOpen, so the answer and the payment follow the same conditions. The day of the last payment
 * is kept per player.
 */
namespace Gridora.Server;

/// <summary>A small reward, once per match day, for being online while the player's club is playing.</summary>
static class LiveReward
{
    /// <summary>
    /// Collected is true whenever the reward is not open, for example before kick-off, even if
    /// nothing was paid.
    /// </summary>
    public static void Answer(Caller caller, GetUncollectedLiveRewardRequest request) => caller.Reply(new()
    {
        GetUncollectedLiveRewardResponse = new()
        {
            UserId = caller.Player.Id,
            MatchId = request.MatchId,
            Collected = !IsOpen(caller, request.MatchId),
        },
    });

    public static void Collect(Caller caller, CollectLiveRewardRequest request)
    {
        var (content, player) = (caller.World.Content, caller.Player);
        var response = new CollectRewardResponse { RewardId = request.MatchId };
        if (IsOpen(caller, request.MatchId))
        {
            // Recording the day closes the reward, so a second request on the same match day fails
            // in IsOpen.
            caller.World.StateOf<LiveRewardState>(player).PaidDay = Today(caller.World);
            var product = content.General.Text("liveMatchRewardProductId", Products.Energy);
            response.WalletUpdates = Wallet.Change(caller.World, player, (product, content.General.Int("liveMatchRewardQuantity", 30)));
        }
        else
        {
            response.Result = CollectRewardResponse.Types.Result.Failure;
        }
        caller.Reply(new() { CollectRewardResponse = response });
    }

    /// <summary>
    /// The order protects the lookups: the club is read only if the player has one, and the match
    /// only once its id equals that of the club's current match.
    /// </summary>
    static bool IsOpen(Caller caller, string matchId)
    {
        var (world, player) = (caller.World, caller.Player);
        return world.Feature<RewardsFeature>().OffersLiveReward && world.StateOf<LiveRewardState>(player).PaidDay != Today(world)
            && player.ClubId is { } club && world.Records.Get<Club>(club).Match == matchId
            && world.Records.Get<Match>(matchId) is var match && match.Start <= world.Now && !match.IsOver;
    }

    /// <summary>
    /// The season number is part of the key, so "4/1" does not block payment on "5/1".
    /// </summary>
    static string Today(World world) => $"{Seasons.Now(world).Number}/{Seasons.Now(world).Day}";
}
