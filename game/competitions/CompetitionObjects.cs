using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>The competitions' part of the start-up scene. It stays when the main scene comes.</summary>
public static class CompetitionObjects
{
    /// <summary>Call it after the player, the tutorial and the teams.</summary>
    public static void AddTo(Scene scene)
    {
        var competitions = scene.Child("competitions");
        World.Keep(competitions);
        competitions.Add<MatchSubscriptionManager>();
        competitions.Add<MatchSpectatorManager>();
        competitions.Add<MatchesProceedingDataManager>();
        competitions.AddModule<MatchesManager>();
        competitions.AddModule<LeaguesManager>();
        competitions.Add<DivisionsManager>();
        competitions.Add<BattleEventsManager>();
        competitions.AddModule<TrainingManager>();
        competitions.AddModule<HomeMatches>();
        competitions.AddModule<HomeTrainings>();
        competitions.AddModule<MatchesPolling>();
        competitions.Add<BattleEventsPolling>();
    }
}
