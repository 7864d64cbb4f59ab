/*
 * Checks StateAnimator against the test host's manual clock: triggers, state-end hooks, clips that
 * are missing, and cross-fades. An animator is built in code, then a trigger, Play or CrossFade
 * starts a state and Host.Step moves time on. Steps of 0.125 are exact in binary, so the positions
 * can be compared without rounding drift.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;

namespace Gridora.Tests.Motion;

public class StateAnimatorTest : EngineTest
{
    sealed class SetsExitEnded : AnimatorHook
    {
        public override void OnLeft(StateAnimator animator) => animator.SetBool("ExitEnded", true);
    }

    static Clip Slide(float from, float to) => Clip.Of("slide", 0.5f).Move("", new Vector2(from, 0), new Vector2(to, 0));

    /// <summary>
    /// The exit clip is a parameter so that the same graph serves a timed exit and, with null, one
    /// that ends at once. Exit can be reached from Entrance but not from Idle.
    /// </summary>
    static StateAnimator Badge(Clip? exit)
    {
        var template = Template.Of("badge", n => n.Add<StateAnimator>()
            .Add("Idle", null)
            .Add("Entrance", Slide(-100, 0))
            .Add("Exit", exit, hook: new SetsExitEnded())
            .On("EntranceTrigger", "Entrance")
            .On("ExitTrigger", "Exit", from: "Entrance"));
        return template.Copy().Get<StateAnimator>()!;
    }

    [Fact]
    public void Triggers_cause_transitions_and_the_hook_is_called_when_the_state_ends()
    {
        var animator = Badge(Slide(0, 100));
        // Idle has no transition for this trigger, so the state stays, but the trigger remains
        // set. When EntranceTrigger leads to Entrance, the waiting trigger carries the animator
        // straight on to Exit, at X 0.
        animator.SetTrigger("ExitTrigger");
        Assert.Equal("Idle", animator.State);
        animator.SetTrigger("EntranceTrigger");
        Assert.Equal(("Exit", 0), (animator.State, animator.Rect.Position.X));
        // Four steps cover the clip's 0.5 seconds, yet the hook runs on the fifth, the first step
        // after the end.
        Host.Steps(4, 0.125f);
        Assert.False(animator.GetBool("ExitEnded"));
        Host.Step(0.125f);
        Assert.True(animator.GetBool("ExitEnded"));
        Assert.Equal(("Exit", 100), (animator.State, animator.Rect.Position.X));
    }

    [Fact]
    public void A_state_without_a_clip_ends_immediately_and_still_calls_its_hook()
    {
        var animator = Badge(exit: null);
        animator.SetTrigger("EntranceTrigger");
        // No Host.Step follows, so the hook must run inside SetTrigger.
        animator.SetTrigger("ExitTrigger");
        Assert.True(animator.GetBool("ExitEnded"));
    }

    sealed class Fails : AnimatorHook
    {
        public override void OnLeft(StateAnimator animator) => throw new InvalidOperationException("no hook");
    }

    [Fact]
    public void A_throwing_hook_does_not_block_the_transition()
    {
        var animator = Node.Make("badge").Add<StateAnimator>()
            .Add("Entrance", Slide(-100, 0), next: "Idle", hook: new Fails())
            .Add("Idle", null);
        animator.Play("Entrance");
        Host.Steps(5, 0.125f);
        Assert.Equal("Idle", animator.State);
        // The exception is logged once instead of reaching the caller, and Idle is still entered.
        Assert.Contains("no hook", Assert.Single(Log.Errors));
        Log.ClearErrors();
    }

    [Fact]
    public void A_cross_fade_blends_linearly_from_the_current_pose_to_the_next_state()
    {
        var animator = Node.Make("thrower").Add<StateAnimator>()
            .Add("Idle", Clip.Of("idle", 1).Move("", default, default).Loop())
            .Add("Throw", Clip.Of("throw", 1).Move("", new Vector2(100, 0), new Vector2(100, 0)), next: "Idle");
        animator.Play("Idle");
        Host.Step();
        // Idle rests at X 0 and Throw at 100, so a fade of 0.5 adds 25 per step of 0.125 and then
        // holds at 100.
        animator.CrossFade("Throw", 0.5f);
        var seen = new List<float> { animator.Rect.Position.X };
        for (var i = 0; i < 5; i++)
        {
            Host.Step(0.125f);
            seen.Add(MathF.Round(animator.Rect.Position.X, 3));
        }

        Assert.Equal([0, 25, 50, 75, 100, 100], seen);
        // With the five steps above this makes eight, or 1.0 second: the length of Throw, after
        // which its next state takes over.
        Host.Steps(3, 0.125f);
        Assert.Equal("Idle", animator.State);
    }
}
