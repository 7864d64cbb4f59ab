namespace Gridora.Server;

/// <summary>Keeps the figures of the world and division rankings. It needs the clubs' histories, so it is listed after the careers.</summary>
sealed class RankingsFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.On<WorldOpened>((world, _) => Rankings.Seed(world));
        registry.On<MatchEnded>((world, ended) => Rankings.Count(world, ended.Match));
        registry.On<SeasonEnded>((world, ended) => Rankings.DropOldestSeason(world, ended.Season));
        registry.On<ClubFounded>((world, founded) => Rankings.Reset(world, founded.Club));
    }
}
