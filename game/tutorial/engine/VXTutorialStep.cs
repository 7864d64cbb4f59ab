using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>One thing that the player must see or do. Derive from it for steps with their own behaviour.</summary>
public class VXTutorialStep : Component
{
    public TutorialStepName Name;

    /// <summary>Whether a tap on the dimmed panel advances the tutorial.</summary>
    public bool EndOnTap;

    /// <summary>Whether the panel is hidden during the step.</summary>
    public bool HidePanel;

    /// <summary>Whether the panel blocks input without dimming the screen.</summary>
    public bool HideDarkLayer;

    /// <summary>Whether the panel also covers the header.</summary>
    public bool HideHeader;

    /// <summary>Whether the panel also covers the footer.</summary>
    public bool HideFooter;

    /// <summary>If above 0, the tutorial advances automatically after this many seconds.</summary>
    public float TimedNextStepAfterSecs;

    /// <summary>Shows the step only if the tutorial was resumed at the phase <see cref="Checkpoint"/>.</summary>
    public bool ShowOnlyIfCheckpoint;

    /// <summary>Skips the step if the tutorial was resumed at the phase <see cref="Checkpoint"/>.</summary>
    public bool NeverShowIfCheckpoint;

    public int Checkpoint;

    static VXTutorialManager? Tutorial => Managers.Get<VXTutorialManager>();

    public virtual void OnStepEnter()
    {
        var isCheckpoint = Tutorial?.EntryPoint == Checkpoint;
        if (isCheckpoint ? NeverShowIfCheckpoint : ShowOnlyIfCheckpoint)
            Tutorial?.GoToNextStep();
        else if (TimedNextStepAfterSecs > 0)
            StartRoutine(TimedNextStep());
    }

    IEnumerator TimedNextStep()
    {
        yield return Wait.Seconds(TimedNextStepAfterSecs);
        Tutorial?.GoToNextStep();
    }
}
