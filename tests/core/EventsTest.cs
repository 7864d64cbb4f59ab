/*
 * Checks the event dispatchers and the per-frame updates. Listeners write to the shared list of
 * calls, whose order and content are then compared. VXEventDispatcher uses enum values as events
 * and adds priorities and the replay of a missed event, while EventDispatcher uses keys and
 * optional owners. Updatables are driven by an UpdateSynchronizer as Host steps through frames.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

public class EventsTest : CoreTest
{
    enum Weather
    {
        Rain,
        Snow,
    }

    /// <summary>
    /// Delegates are equal if they have the same target and method, so a.Handle written twice is
    /// the same subscription, while two listeners stay distinct.
    /// </summary>
    sealed class Listener(string name, List<string> calls)
    {
        public void Handle() => calls.Add(name);

        public void HandleValue(int value) => calls.Add($"{name} {value}");
    }

    readonly List<string> calls = [];

    VXEventDispatcher Bus => VXEventDispatcher.Get();

    Listener Named(string name) => new(name, calls);

    [Fact]
    public void Listeners_are_called_by_priority_and_then_in_subscription_order()
    {
        foreach (var (name, priority) in new[] { ("-2", -2), ("A", 0), ("3", 3), ("-5", -5), ("B", 0), ("1", 1) })
            Bus.Subscribe(Weather.Rain, Named(name).Handle, priority);
        Bus.Invoke(Weather.Rain);
        Bus.Invoke(Weather.Snow);
        // Lower priorities come first. A and B share priority 0 and keep their subscription order,
        // and Snow has no listener to add anything.
        Assert.Equal(["-5", "-2", "A", "B", "1", "3"], calls);
    }

    [Fact]
    public void The_first_event_without_listeners_is_replayed_to_the_first_subscriber()
    {
        Bus.Invoke(Weather.Rain, 1);
        Bus.Invoke(Weather.Rain, 2);
        var first = Named("first");
        Bus.Subscribe<int>(Weather.Rain, first.HandleValue);
        Bus.Subscribe<int>(Weather.Rain, Named("second").HandleValue);
        // Only the value 1 was kept, and the first subscription used it up, so the second listener
        // gets nothing.
        Assert.Equal(["first 1"], calls);

        Bus.Invoke(Weather.Rain, 3);
        Assert.Equal(["first 3", "second 3"], calls[1..]);
    }

    [Fact]
    public void Subscribing_again_only_changes_the_priority_and_unsubscribing_leaves_no_state()
    {
        var (a, b) = (Named("a"), Named("b"));
        Bus.Subscribe(Weather.Rain, a.Handle);
        Bus.Subscribe(Weather.Rain, a.Handle);
        Bus.Subscribe(Weather.Rain, b.Handle);
        // This moves a behind b without adding a second call, so the invocation yields b, a.
        // Priority -1 then yields a, b.
        Bus.Subscribe(Weather.Rain, a.Handle, 4);
        Bus.Invoke(Weather.Rain);
        Bus.Subscribe(Weather.Rain, a.Handle, -1);
        Bus.Invoke(Weather.Rain);
        Assert.Equal(["b", "a", "a", "b"], calls);

        Bus.Unsubscribe(Weather.Rain, a.Handle);
        Bus.Unsubscribe(Weather.Rain, b.Handle);
        // An event that once had listeners is not kept for replay, so the new subscription below
        // adds no fifth call.
        Bus.Invoke(Weather.Rain);
        Bus.Subscribe(Weather.Rain, b.Handle);
        Assert.Equal(4, calls.Count);
    }

    [Fact]
    public void A_keyed_event_reaches_every_subscriber_even_if_one_throws()
    {
        var events = new EventDispatcher<string, int>();
        events.AddSubscriber("rain", (_, _) => calls.Add("replaced"), this);
        // The same owner subscribes to the same key again, which replaces its first handler.
        events.AddSubscriber("rain", (_, _) => throw new InvalidOperationException("as the test wants"), this);
        events.AddSubscriber("rain", (key, value) => calls.Add($"{key} {value}"));
        events.Publish("rain", 5);
        events.Publish("snow", 6);
        ExpectError("as the test wants");
        // Removes the owner's handler only; the one added without an owner still receives 7.
        events.RemoveSubscriber("rain", this);
        events.Publish("rain", 7);
        Assert.Equal(["rain 5", "rain 7"], calls);
    }

    [Fact]
    public void A_global_event_without_arguments_carries_one_empty_argument()
    {
        EventDispatcher.GlobalInstance.AddSubscriber("cms", (_, values) => calls.Add($"{values.Length}{values[0]}"));
        EventDispatcher.GlobalInstance.Publish("cms");
        EventDispatcher.GlobalInstance.Publish("cms", "x", "y");
        // The first entry is the length 1 followed by an argument that prints as nothing.
        Assert.Equal(["1", "2x"], calls);
    }

    /// <summary>
    /// Tick can be swapped while the component is registered, which lets a test make it throw
    /// later.
    /// </summary>
    sealed class Ticks : Component, IUpdatable
    {
        public Action Tick = () => { };

        void IUpdatable.OnUpdate() => Tick();
    }

    [Fact]
    public void Active_updatables_run_once_per_frame_in_reverse_order()
    {
        var ticks = new Dictionary<string, Ticks>();
        foreach (var name in new[] { "a", "b", "c" })
        {
            ticks[name] = Node.Make(name).Add<Ticks>(t => t.Tick = () => calls.Add(name));
            ticks[name].Node.Add<UpdatableContainer>(c => c.target = ticks[name]);
        }

        Make<UpdateSynchronizer>();
        Host.Steps(2);
        // The first frames may already call the updatables, so counting starts only after them.
        calls.Clear();
        Host.Step();
        Assert.Equal(["c", "b", "a"], calls);

        ticks["b"].Node.SetActive(false);
        // In reverse order c runs before a, so a is reached only if the exception is contained.
        ticks["c"].Tick = () => throw new InvalidOperationException("as the test wants");
        Host.Step();
        ExpectError("as the test wants");
        ticks["c"].Node.Destroy();
        ticks["b"].Node.SetActive(true);
        Host.Step();
        // The first a is from the frame in which c threw and b was inactive. The next frame has b
        // back and c gone.
        Assert.Equal(["a", "b", "a"], calls[3..]);
    }
}
