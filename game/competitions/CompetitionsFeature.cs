/*
 * Connects the competitions to the rest of the game: it fills the reward and cup databases, ties a
 * sound to the unlock animation and puts the managers for matches, leagues and trainings on one
 * node.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Matches, leagues and trainings. Listed after the player, the tutorial and the teams.</summary>
public sealed class CompetitionsFeature : Feature
{
    public override void FillDatabases(DatabaseSet databases)
    {
        databases.Of<DivisionRewardDatabase>().AddRange(GoodsSprites.Pins());
        var cups = databases.Of<CupsPrefabsDatabase>();
        cups.defaultPrefab = UICupPrefabData.Default;
        cups.AddRange(UICupPrefabData.All);
    }

    public override void AddSoundCues(AudioIntegration sounds) =>
        sounds.On(UILockAnimationEvents.Event.OnUnlockCompleted, () => new("sfx_padlock"));

    /// <summary>
    /// CompetitionsSessionRestorer fetches TrainingManager, FocusedMatch and the match managers
    /// without a null check, so they must stay registered with it. KickOffWhistle likewise names
    /// MatchesManager and BattleEventsManager as its dependencies.
    /// </summary>
    protected override void AddObjects(Node node)
    {
        node.Add<FocusedMatch>();
        node.Add<MatchSubscriptionManager>();
        node.Add<MatchSpectatorManager>();
        node.Add<MatchesProceedingDataManager>();
        node.AddModule<MatchesManager>();
        node.AddModule<LeaguesManager>();
        node.Add<DivisionsManager>();
        node.Add<BattleEventsManager>();
        node.AddModule<TrainingManager>();
        node.AddModule<HomeMatches>();
        node.AddModule<HomeTrainings>();
        node.AddModule<MatchesPolling>();
        node.Add<BattleEventsPolling>();
        node.AddModule<KickOffWhistle>();
        node.AddModule<MissingMatchNotice>();
        node.Add<CompetitionsSessionRestorer>();
    }
}
