/*
 * Checks how work reaches the main thread and how singletons are found. Actions are queued with
 * MainThreadDispatcher, and Host.Step runs a frame that empties the queue. The test's own thread
 * is the main thread.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

public class MainThreadTest : CoreTest
{
    readonly List<int> seen = [];

    [Fact]
    public void On_the_main_thread_an_action_runs_immediately_or_on_request_in_the_next_frame()
    {
        MainThreadDispatcher.Invoke(() => seen.Add(1));
        MainThreadDispatcher.Invoke(
            () =>
            {
                seen.Add(2);
                // Queued while the queue is being emptied, this action still runs in the same
                // frame.
                MainThreadDispatcher.Invoke(() => seen.Add(3), runImmediately: false);
            },
            runImmediately: false);
        Assert.Equal([1], seen);
        Host.Step();
        Assert.Equal([1, 2, 3], seen);
    }

    [Fact]
    public void A_throwing_action_defers_the_rest_to_the_next_frame()
    {
        MainThreadDispatcher.Invoke(() => throw new InvalidOperationException("as the test wants"), runImmediately: false);
        MainThreadDispatcher.Invoke(() => seen.Add(1), runImmediately: false);
        Host.Step();
        // The exception ended the queue's turn for this frame, but the second action was kept.
        Assert.Empty(seen);
        ExpectError("as the test wants");
        Host.Step();
        Assert.Equal([1], seen);
    }

    [Fact]
    public void Another_thread_can_wait_for_the_main_thread_and_ask_it_for_a_singleton()
    {
        var main = Thread.CurrentThread;
        Thread? ran = null;
        ApplicationEvents? found = null;
        var asked = Task.Run(() =>
        {
            MainThreadDispatcher.InvokeAndWait(() => ran = Thread.CurrentThread);
            found = ApplicationEvents.Instance;
        });
        // The worker blocks until the main thread runs its action, so the main thread must keep
        // running frames here; waiting on the task directly would deadlock.
        Host.RunReal(() => asked.IsCompleted);
        Assert.Same(main, ran);
        Assert.Same(World.Find<ApplicationEvents>(), found);
    }

    [Fact]
    public void A_second_singleton_is_removed()
    {
        var first = Make<ApplicationEvents>();
        var second = Make<ApplicationEvents>();
        // The newcomer is reported and destroyed, and the first instance stays in charge.
        ExpectError("never be more than one ApplicationEvents");
        Assert.False(second.Alive());
        Assert.Same(first, ApplicationEvents.Instance);
    }
}
