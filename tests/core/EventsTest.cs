using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Tests.Core;

public class EventsTest : CoreTest
{
    enum Happening
    {
        Rain,
        Snow,
    }

    sealed class Listener(string name, List<string> heard)
    {
        public void Hear() => heard.Add(name);

        public void HearValue(int value) => heard.Add($"{name} {value}");
    }

    readonly List<string> heard = [];

    VXEventDispatcher Bus => VXEventDispatcher.Get();

    Listener Named(string name) => new(name, heard);

    [Fact]
    public void Listeners_are_called_by_priority_and_then_in_the_order_they_came()
    {
        foreach (var (name, priority) in new[] { ("-2", -2), ("A", 0), ("3", 3), ("-5", -5), ("B", 0), ("1", 1) })
            Bus.Subscribe(Happening.Rain, Named(name).Hear, priority);
        Bus.Invoke(Happening.Rain);
        Bus.Invoke(Happening.Snow);
        Assert.Equal(["-5", "-2", "A", "B", "1", "3"], heard);
    }

    [Fact]
    public void The_first_raise_that_nobody_heard_is_kept_for_the_first_listener()
    {
        Bus.Invoke(Happening.Rain, 1);
        Bus.Invoke(Happening.Rain, 2);
        var first = Named("first");
        Bus.Subscribe<int>(Happening.Rain, first.HearValue);
        Bus.Subscribe<int>(Happening.Rain, Named("second").HearValue);
        Assert.Equal(["first 1"], heard);

        Bus.Invoke(Happening.Rain, 3);
        Assert.Equal(["first 3", "second 3"], heard[1..]);
    }

    [Fact]
    public void A_listener_is_there_once_can_be_moved_and_leaves_nothing_behind()
    {
        var (a, b) = (Named("a"), Named("b"));
        Bus.Subscribe(Happening.Rain, a.Hear);
        Bus.Subscribe(Happening.Rain, a.Hear);
        Bus.Subscribe(Happening.Rain, b.Hear);
        Bus.Subscribe(Happening.Rain, a.Hear, 4);
        Bus.Invoke(Happening.Rain);
        Bus.Subscribe(Happening.Rain, a.Hear, -1);
        Bus.Invoke(Happening.Rain);
        Assert.Equal(["b", "a", "a", "b"], heard);

        Bus.Unsubscribe(Happening.Rain, a.Hear);
        Bus.Unsubscribe(Happening.Rain, b.Hear);
        Bus.Invoke(Happening.Rain);
        Bus.Subscribe(Happening.Rain, b.Hear);
        Assert.Equal(4, heard.Count);
    }

    [Fact]
    public void A_keyed_event_reaches_every_subscriber_though_one_fails()
    {
        var events = new EventDispatcher<string, int>();
        events.AddSubscriber("rain", (_, _) => heard.Add("replaced"), this);
        events.AddSubscriber("rain", (_, _) => throw new InvalidOperationException("as the test wants"), this);
        events.AddSubscriber("rain", (key, value) => heard.Add($"{key} {value}"));
        events.Publish("rain", 5);
        events.Publish("snow", 6);
        ExpectError("as the test wants");
        events.RemoveSubscriber("rain", this);
        events.Publish("rain", 7);
        Assert.Equal(["rain 5", "rain 7"], heard);
    }

    [Fact]
    public void A_global_event_without_values_carries_an_empty_one()
    {
        EventDispatcher.GlobalInstance.AddSubscriber("cms", (_, values) => heard.Add($"{values.Length}{values[0]}"));
        EventDispatcher.GlobalInstance.Publish("cms");
        EventDispatcher.GlobalInstance.Publish("cms", "x", "y");
        Assert.Equal(["1", "2x"], heard);
    }

    sealed class Ticks : Component, IUpdatable
    {
        public Action Tick = () => { };

        void IUpdatable.OnUpdate() => Tick();
    }

    [Fact]
    public void Updatables_run_once_a_frame_while_they_are_on_the_last_first()
    {
        var ticks = new Dictionary<string, Ticks>();
        foreach (var name in new[] { "a", "b", "c" })
        {
            ticks[name] = Node.Make(name).Add<Ticks>(t => t.Tick = () => heard.Add(name));
            ticks[name].Node.Add<UpdatableContainer>(c => c.target = ticks[name]);
        }

        Make<UpdateSynchronizer>();
        Host.Steps(2);
        heard.Clear();
        Host.Step();
        Assert.Equal(["c", "b", "a"], heard);

        ticks["b"].Node.SetActive(false);
        ticks["c"].Tick = () => throw new InvalidOperationException("as the test wants");
        Host.Step();
        ExpectError("as the test wants");
        ticks["c"].Node.Destroy();
        ticks["b"].Node.SetActive(true);
        Host.Step();
        Assert.Equal(["a", "b", "a"], heard[3..]);
    }
}
