namespace Gridora.Server;

/// <summary>Rewards for matches, cups and seasons.</summary>
sealed class RewardsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.GetUncollectedRewardRequest, (caller, request) =>
            RewardBox.List(caller, request.GetUncollectedRewardRequest));
        registry.Request(RequestType.CollectRewardRequest, (caller, request) => RewardBox.Collect(caller, request.CollectRewardRequest));
        registry.Request(RequestType.GetUncollectedLiveRewardRequest, (caller, request) =>
            LiveReward.Answer(caller, request.GetUncollectedLiveRewardRequest));
        registry.Request(RequestType.CollectLiveRewardRequest, (caller, request) =>
            LiveReward.Collect(caller, request.CollectLiveRewardRequest));

        registry.On<MatchEnded>((world, ended) => MatchPayout.Give(world, ended.Match));
        registry.On<MatchEnded>((world, ended) => CupPayout.Give(world, ended.Match));
        registry.On<SeasonEnded>((world, ended) =>
        {
            foreach (var (club, place, nextDivision) in ended.Placements) SeasonPayout.Give(world, ended.Season, club, place, nextDivision);
        });
    }
}
