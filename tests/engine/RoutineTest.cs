/*
 * Checks when routines resume, stop and fail. A routine waits for one thing and then logs its name
 * with the frame number, so "next 2" means that it went on in frame 2. The order of the lines
 * shows the order within a frame.
 */
using System.Collections;
using Gridora.Engine;

namespace Gridora.Tests.Engine;

public class RoutineTest : EngineTest
{
    sealed class Runner : Component;

    sealed class Load : IOperation
    {
        public bool IsDone { get; set; }
    }

    readonly List<string> seen = [];
    readonly Runner runner = Node.Make("runner").Add<Runner>();

    /// <summary>
    /// Takes whatever a routine may yield: null, a wait, an operation, another routine or a nested
    /// enumerator.
    /// </summary>
    IEnumerator After(object? reason, string name)
    {
        yield return reason;
        seen.Add($"{name} {Time.Frame}");
    }

    [Fact]
    public void Each_yield_instruction_waits_for_its_own_condition()
    {
        // Makes this frame 1, so the routines below start in it and can resume from frame 2 on.
        Host.Step(0.125f);
        var load = new Load();
        var ready = false;
        runner.StartRoutine(After(null, "next"));
        runner.StartRoutine(After(Wait.Seconds(0), "zero"));
        runner.StartRoutine(After(Wait.Seconds(0.25f), "seconds"));
        runner.StartRoutine(After(Wait.Until(() => ready), "test"));
        runner.StartRoutine(After(load, "load"));
        runner.StartRoutine(After(Wait.EndOfFrame, "end"));
        runner.StartRoutine(After(After(null, "inner"), "outer"));
        // Stops scaled time but not real time, which separates the two waits of 0.25 seconds. Each
        // step is 0.125 seconds long.
        Time.Scale = 0;
        runner.StartRoutine(After(Wait.RealSeconds(0.25f), "real"));
        Host.Step(0.125f);
        // Even with time stopped, a wait of zero seconds ends in the next frame.
        Assert.Equal(["next 2", "zero 2", "inner 2", "outer 2", "end 2"], seen);
        seen.Clear();

        Host.Step(0.125f);
        Assert.Equal(["real 3"], seen);
        seen.Clear();

        Time.Scale = 1;
        load.IsDone = ready = true;
        Host.Step(0.125f);
        Host.Step(0.125f);
        // Scaled time runs again from frame 4, so the wait of two steps ends in frame 5.
        Assert.Equal(["test 4", "load 4", "seconds 5"], seen);
    }

    [Fact]
    public void Three_end_of_frame_waits_take_three_frames()
    {
        runner.StartRoutine(Body());
        Host.Steps(4);
        Assert.Equal(["end 1", "end 2", "end 3"], seen);

        IEnumerator Body()
        {
            for (var i = 0; i < 3; i++)
            {
                // Begins at the end of a frame from the second round on, and must then wait for
                // the next frame rather than finish in the same one.
                yield return Wait.EndOfFrame;
                seen.Add($"end {Time.Frame}");
            }
        }
    }

    [Fact]
    public void A_routine_waiting_for_another_resumes_right_after_it_or_a_frame_after_it_is_stopped()
    {
        var first = runner.StartRoutine(After(null, "first"));
        runner.StartRoutine(After(null, "between"));
        runner.StartRoutine(After(first, "follower"));
        Host.Step();
        // The follower was started last but runs before "between", directly after the routine it
        // waits for.
        Assert.Equal(["first 1", "follower 1", "between 1"], seen);
        seen.Clear();

        var stopped = runner.StartRoutine(After(Wait.Seconds(9), "never"));
        runner.StartRoutine(After(stopped, "left"));
        // Stopping does not resume the waiting routine on the spot; it goes on in the next frame.
        runner.Stop(stopped);
        Assert.False(stopped.IsRunning());
        Assert.Empty(seen);
        Host.Step();
        Assert.Equal(["left 2"], seen);
        // Waiting for a routine that has already ended takes no frame at all.
        runner.StartRoutine(After(stopped, "late"));
        Assert.Equal("late 2", seen[^1]);
    }

    [Fact]
    public void A_routine_stops_when_its_node_is_deactivated_but_not_when_its_component_is_disabled()
    {
        var kept = runner.StartRoutine(After(null, "kept"));
        runner.Enabled = false;
        Host.Step();
        Assert.Equal(["kept 1"], seen);
        // Not running because it has finished, not because the component was disabled.
        Assert.False(kept.IsRunning());

        var cut = runner.StartRoutine(After(null, "cut"));
        runner.Node.SetActive(false);
        // Switching the node back on in the same frame does not bring the routine back.
        runner.Node.SetActive(true);
        Assert.False(cut.IsRunning());
        Host.Step();
        Assert.Equal(["kept 1"], seen);

        runner.Node.SetActive(false);
        Assert.False(runner.StartRoutine(After(null, "inactive")).IsRunning());
    }

    [Fact]
    public void A_routine_that_stops_itself_runs_until_its_next_yield()
    {
        Routine? own = null;
        own = runner.StartRoutine(Body());
        Host.Steps(3);
        Assert.Equal(["behind the stop"], seen);

        IEnumerator Body()
        {
            // StartRoutine runs the body up to its first yield before it returns, so own is set
            // only after this wait.
            yield return null;
            runner.Stop(own);
            seen.Add("behind the stop");
            yield return null;
            seen.Add("never");
        }
    }

    [Fact]
    public void A_throwing_routine_is_logged_and_the_others_continue()
    {
        runner.StartRoutine(Fails());
        runner.StartRoutine(After(null, "other"));
        Host.Step();
        Assert.Single(Log.Errors);
        Assert.Equal(["other 1"], seen);
        Log.ClearErrors();

        static IEnumerator Fails()
        {
            // Yields first, so the exception arises within Host.Step and not in the call that
            // starts the routine.
            yield return null;
            throw new InvalidOperationException("as the test wants");
        }
    }
}
