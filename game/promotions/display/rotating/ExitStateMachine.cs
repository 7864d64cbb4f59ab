using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>The hook for the exit state of a rotating display's animator: it reports that the display has left.</summary>
public sealed class ExitStateMachine : AnimatorHook
{
    public const string ExitEnded = "ExitEnded";

    public override void OnLeft(StateAnimator animator) => animator.SetBool(ExitEnded, true);
}
