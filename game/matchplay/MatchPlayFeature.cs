using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>The plays of a match and the screens on which they are followed and played.</summary>
public sealed class MatchPlayFeature : Feature
{
    public override void AddSoundCues(AudioIntegration sounds)
    {
        sounds.On(UIActionsFeedbacks.Event.OnActionSelected, () => new("sfx_button", 0.6f));
        sounds.On<ActionNarrationData.PlayType>(UIActionResult.Event.OnNarrationOutcomeStarted, NarrationSounds.For);
    }

    protected override void AddObjects(Node node)
    {
        node.Add<LosManager>();
        // Before the plays: a narration looks its names up when its play is read.
        node.AddModule<GR_NarrationPlayersDataManager>();
        node.AddModule<ActionsManager>();
    }
}
