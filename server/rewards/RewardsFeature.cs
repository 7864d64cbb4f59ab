/*
 * Connects rewards to the rest of the server. Register routes the client's list and collect
 * requests to RewardBox and LiveReward, and lets ended matches and seasons trigger the payouts.
 * MapSwitchboard adds two endpoints: one gives a sample reward, the other sets nextCollect, which
 * FailsOnPurpose consults before either kind of collect request is handled.
 */
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Gridora.Server;

/// <summary>Rewards for matches, cups and seasons.</summary>
sealed class RewardsFeature : Feature
{
    /// <summary>Set by the switchboard: "refuse" or "ignore".</summary>
    string? nextCollect;

    /// <summary>Switched off by tests that its popup would interrupt at each kick-off.</summary>
    public bool OffersLiveReward { get; set; } = true;

    public override void Register(Registry registry)
    {
        registry.Request(RequestType.GetUncollectedRewardRequest, (caller, request) =>
            RewardBox.List(caller, request.GetUncollectedRewardRequest));
        registry.Request(RequestType.CollectRewardRequest, (caller, request) =>
        {
            // The check uses up the stored answer, so it must run exactly once per request. When
            // it returns true nothing is paid, and the reward stays available for another try.
            if (!FailsOnPurpose(caller, request.CollectRewardRequest.RewardId))
                RewardBox.Collect(caller, request.CollectRewardRequest);
        });
        registry.Request(RequestType.GetUncollectedLiveRewardRequest, (caller, request) =>
            LiveReward.Answer(caller, request.GetUncollectedLiveRewardRequest));
        registry.Request(RequestType.CollectLiveRewardRequest, (caller, request) =>
        {
            if (!FailsOnPurpose(caller, request.CollectLiveRewardRequest.MatchId))
                LiveReward.Collect(caller, request.CollectLiveRewardRequest);
        });

        registry.On<MatchEnded>((world, ended) => MatchPayout.Give(world, ended.Match));
        registry.On<MatchEnded>((world, ended) => CupPayout.Give(world, ended.Match));
        registry.On<SeasonEnded>((world, ended) =>
        {
            // Runs once per club in the final placements; SeasonPayout picks the members and looks
            // up the cup place itself.
            foreach (var (club, place, nextDivision) in ended.Placements)
                SeasonPayout.Give(world, ended.Season, club, place, nextDivision);
        });
    }

    public override void MapSwitchboard(IEndpointRouteBuilder board, World world)
    {
        // See SampleRewards for the kinds.
        board.MapPost("/reward", (string player, string kind, int? place) => world.Do(() =>
        {
            // Without a place the sample is made for first place. Nothing is stored unless both
            // the player and the reward exist.
            if (world.Records.Find<Player>(player) is not { } receiver || SampleRewards.Make(world, receiver, kind, place ?? 1) is not { } reward)
                return Results.BadRequest($"Needs a club member and one of {SampleRewards.Kinds}; a match must have been played.");
            RewardBox.Put(world, receiver, reward);
            return Results.Ok();
        }));
        board.MapPost("/next-collect", (string answer) => world.Do(() =>
        {
            // Keeps nextCollect to null, "refuse" or "ignore", the only values that FailsOnPurpose
            // tells apart.
            if (answer is not ("refuse" or "ignore"))
                return Results.BadRequest("The answer is refuse or ignore.");
            nextCollect = answer;
            return Results.Ok();
        }));
    }

    /// <summary>
    /// Reads and clears nextCollect in one step, so a setting affects only the next collect
    /// request, whichever player sends it. For "refuse" the client gets a Failure, for "ignore" no
    /// reply at all; both return true. With nothing set it returns false and the request goes its
    /// normal way.
    /// </summary>
    bool FailsOnPurpose(Caller caller, string rewardId)
    {
        (var answer, nextCollect) = (nextCollect, null);
        if (answer == "refuse")
            caller.Reply(new() { CollectRewardResponse = new() { RewardId = rewardId, Result = CollectRewardResponse.Types.Result.Failure } });
        return answer != null;
    }
}
