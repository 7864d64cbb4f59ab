using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>One thing that the player is to see or do. Steps with an action of their own derive from it.</summary>
public class VXTutorialStep : Component
{
    public TutorialStepName Name;

    /// <summary>A tap on the dark of the panel is enough to go on.</summary>
    public bool EndOnTap;

    /// <summary>Nothing is covered while the step lasts.</summary>
    public bool HidePanel;

    /// <summary>The panel keeps the player from the screen, but does not darken it.</summary>
    public bool HideDarkLayer;

    /// <summary>The panel covers the header, too.</summary>
    public bool HideHeader;

    /// <summary>The panel covers the footer, too.</summary>
    public bool HideFooter;

    /// <summary>Above 0, the tutorial goes on by itself after so many seconds.</summary>
    public float TimedNextStepAfterSecs;

    /// <summary>Only for those who took the tutorial up at the phase <see cref="Checkpoint"/>.</summary>
    public bool ShowOnlyIfCheckpoint;

    /// <summary>Not for them.</summary>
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
