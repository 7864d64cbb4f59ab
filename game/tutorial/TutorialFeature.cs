/*
 * Adds the tutorial to the game: avatars for its scripted players, its managers, and the phases
 * and steps of its script.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

/// <summary>The tutorial. Listed before the features that work without the server while it runs.</summary>
public sealed class TutorialFeature : Feature
{
    public override void FillDatabases(DatabaseSet databases)
    {
        var match = new TutorialMatchSettings();
        // Union drops repeated names, so a player who appears in several trainings or teams gets
        // one sprite.
        var names = new TrainingTutorialSettings().TrainingMatches.SelectMany(training => training.Players).Select(player => player.DisplayName)
            .Union(match.PlayerTeam.Players).Union(match.OtherTeam.Players);
        databases.Of<TutorialAvatarsDatabase>().AddRange(names.Select(name => new Sprite("sp_avatar_" + name, Avatar.For(name) with { Ring = default })));
    }

    protected override void AddObjects(Node node)
    {
        node.Add<GR_TutorialManager>();
        node.Add<TutorialPointerManager>();
        node.AddModule<TutorialTrainingSlotProgressionManager>();
        // The script must stand below the manager's node, because FindPhases searches there.
        TutorialScript.Build(node.Child(nameof(TutorialScript)));
    }
}
