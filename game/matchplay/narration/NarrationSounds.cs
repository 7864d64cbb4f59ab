using Gridora.Core;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>The crowd's reaction to the outcome of a play.</summary>
static class NarrationSounds
{
    const float Volume = 0.55f;

    static readonly SoundCue touchdown = new("sfx_narration_touchdown", Volume);
    static readonly SoundCue goal = new("sfx_narration_goal", Volume);
    static readonly SoundCue fail = new("sfx_narration_fail", Volume);

    /// <summary>Null away from the match's screens, and while an earlier reaction is still playing.</summary>
    public static SoundCue? For(ActionNarrationData.PlayType type)
    {
        if (!(GameState.Is<ActionsState>() || GameState.Is<SlotsState>()) || AudioIntegration.IsPlayingSound(touchdown.Name, goal.Name, fail.Name))
            return null;
        return type switch
        {
            ActionNarrationData.PlayType.TouchDown => touchdown,
            ActionNarrationData.PlayType.FieldGoal => goal,
            _ => fail,
        };
    }
}
