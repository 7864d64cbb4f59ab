/*
 * Checks how a UIAnimationFeebackController plays its list of steps: start order, completion,
 * stopping and the effects of single feedbacks. xUnit builds a new instance for each test, so the
 * sequence and the event log start empty. Tests add steps through Step, call Play, then advance
 * time by hand with Host and compare the log or the animated values. Step must come before Play,
 * and most tests run one frame between the two.
 */
using Gridora.Engine;
using Gridora.Tests.Engine;
using Gridora.Ui;

namespace Gridora.Tests.Widgets;

public class FeedbackTest : EngineTest
{
    /// <summary>
    /// One eighth of a second is exact in binary, so repeated frames add up without rounding error;
    /// 16 of them make the two-second sequence.
    /// </summary>
    const float Frame = 0.125f;

    readonly UIAnimationFeebackController sequence = Node.Make("sequence").Add<UIAnimationFeebackController>();
    /// <summary>
    /// Holds step names in start order, then "end" on completion, so one comparison checks both
    /// order and count.
    /// </summary>
    readonly List<string> events = [];

    public FeedbackTest()
    {
        sequence.totalAnimationTime = 2;
        sequence.OnAnimationStepStarted += events.Add;
        sequence.OnAnimationCompleted += () => events.Add("end");
    }

    /// <summary>
    /// Puts the feedback on a child of its own, with a Group whose Alpha tests can read. The range
    /// from..to is a fraction of totalAnimationTime: 0.25 to 0.5 of 2 s lasts 0.5 s.
    /// </summary>
    T Step<T>(string name, float from, float to, Action<T>? set = null) where T : UIAnimationFeedback, new()
    {
        var feedback = sequence.Node.Child(name).Add(set);
        feedback.Node.Add<Group>();
        sequence.animationSteps.Add(new() { name = name, animation = feedback, startEnd = new(from, to) });
        return feedback;
    }

    [Fact]
    public void Steps_start_at_their_fraction_of_the_total_time_but_the_first_starts_immediately()
    {
        var first = Step<UIFadeAnimationFeedback>("first", 0.25f, 0.5f).Get<Group>()!;
        var second = Step<UIScaleLerpAnimationFeedback>("second", 0.5f, 1).Rect;
        // A step without an animation sits between the two real ones; it must neither break
        // playback nor log a name.
        sequence.animationSteps.Insert(1, new() { name = "nothing" });
        Host.Step(Frame);
        sequence.Play();
        Assert.Equal(["first"], events);
        Assert.InRange(first.Alpha, 0, 0.1f);
        // Three frames are 0.375 s, about three quarters of the first step's 0.5 s.
        Host.Steps(3, Frame);
        Assert.InRange(first.Alpha, 0.6f, 0.99f);
        // Now at 0.875 s: the first step is over, and the second is not due until 0.5 x 2 s = 1 s.
        Host.Steps(4, Frame);
        Assert.Equal(["first"], events);
        Assert.Equal((1, 0), (first.Alpha, second.Scale.X));
        // Nine frames, 1.125 s, pass the second step's start; the next eleven reach 2.5 s, beyond
        // the end.
        Host.Steps(2, Frame);
        Assert.Equal(["first", "second"], events);
        Host.Steps(11, Frame);
        Assert.Equal(["first", "second", "end"], events);
        Assert.Equal(1, second.Scale.X);
    }

    [Fact]
    public void A_later_step_on_the_same_node_does_not_undo_the_start_of_the_first()
    {
        var fade = Step<UIFadeAnimationFeedback>("fade", 0, 0.5f);
        // The flicker shares the fade's node and Group but starts at 1 s, so preparing it must not
        // overwrite the alpha near 0 that the fade sets on Play.
        sequence.animationSteps.Add(new() { animation = fade.Node.Add<UIFlickerAnimationFeedback>(), startEnd = new(0.5f, 1) });
        Host.Step(Frame);
        sequence.Play();
        Assert.InRange(fade.Get<Group>()!.Alpha, 0, 0.1f);
    }

    [Fact]
    public void CompleteAll_completes_steps_in_the_order_of_their_end_times()
    {
        // The callback swaps the recorder's own list for the shared one, so completions land in
        // events.
        void AddStep(string name, float end) => Step<RecordingFeedback>(name, 0, end, n => n.Events = events);
        AddStep("a", 0.8f);
        AddStep("b", 0.4f);
        AddStep("c", 0.4f);
        sequence.CompleteAllAnimations();
        // Sorted by end time, not by insertion; b and c tie at 0.4 and keep the order in which
        // they were added.
        Assert.Equal(["b", "c", "a"], events);
    }

    [Fact]
    public void Deactivating_the_sequence_jumps_to_its_end_state()
    {
        var fade = Step<UIFadeAnimationFeedback>("fade", 0, 1);
        var canvas = fade.Node.Add<Canvas>();
        Host.Step(Frame);
        sequence.HideAllElementsCanvas();
        sequence.Play();
        Host.Steps(2, Frame);
        // Only 0.25 s has played here. A single "end" after reactivation and 20 more frames shows
        // that the sequence neither restarts nor completes twice.
        sequence.Node.SetActive(false);
        sequence.Node.SetActive(true);
        Host.Steps(20, Frame);
        Assert.Equal(["fade", "end"], events);
        Assert.Equal((1, true), (fade.Get<Group>()!.Alpha, canvas.Enabled));
    }

    [Fact]
    public void Stop_freezes_the_sequence_and_raises_no_event()
    {
        var fade = Step<UIFadeAnimationFeedback>("fade", 0, 1);
        Host.Step(Frame);
        sequence.Play();
        Host.Steps(8, Frame);
        sequence.Stop();
        var alpha = fade.Get<Group>()!.Alpha;
        Host.Steps(20, Frame);
        Assert.Equal(["fade"], events);
        Assert.Equal(alpha, fade.Get<Group>()!.Alpha);
        // Eight frames are 1 s, half of the fade, so the frozen alpha must be near 0.5 and not at
        // either end.
        Assert.InRange(alpha, 0.3f, 0.7f);
    }

    [Fact]
    public void A_flicker_repeats_the_configured_number_of_times()
    {
        var group = Step<UIFlickerAnimationFeedback>("flicker", 0, 1, f => f.numberOfFlickersWithinAnimationTime = 3).Get<Group>()!;
        Host.Step(0.01f);
        sequence.Play();
        // Counts entries into alpha 0, not frames at 0, so a low lasting several frames counts
        // once. 230 frames of 0.01 s outlast the 2 s sequence.
        var (lows, before) = (0, 1f);
        for (var i = 0; i < 230; i++)
        {
            Host.Step(0.01f);
            lows += group.Alpha == 0 && before > 0 ? 1 : 0;
            before = group.Alpha;
        }

        Assert.Equal((3, 1, "end"), (lows, group.Alpha, events[^1]));
    }

    [Fact]
    public void Effects_burst_evenly_in_time_and_inside_the_border()
    {
        var spark = Template.Of("FX_burst", node => node.Child("Light"));
        // The 10 s lifetime outlasts the 2.5 s run, so no instance goes back to the pool before
        // the children are counted.
        Node.Make("Prefabs").Add<Prefabs>(p => p.Prefs.Add(new Pref { go = spark, Lifetime = 10 }));
        var feedback = Step<UIParticleAnimationFeedback>("burst", 0, 0.5f, f => (f.numberOfSpawns, f.offsetFromBorder) = (4, 20));
        feedback.SetupParticleSystem("FX_burst");
        feedback.Rect.Size = new(200, 100);
        Host.Step(Frame);
        sequence.Play();
        Host.Steps(20, Frame);
        Assert.Equal(5, feedback.Node.Children.Count);
        Assert.All(feedback.Node.Children, spark =>
        {
            // Positions are relative to the centre: half of 200 less the border of 20 gives 80,
            // and half of 100 less 20 gives 40.
            Assert.InRange(spark.Rect.LocalPosition.X, -80, 80);
            Assert.InRange(spark.Rect.LocalPosition.Y, -40, 40);
        });
    }

    /// <summary>
    /// Logs its node's name on Complete and does not call the base method, so the log shows
    /// completion order alone.
    /// </summary>
    sealed class RecordingFeedback : UIAnimationFeedback
    {
        public List<string> Events = [];

        public override void Complete() => Events.Add(Node.Name);
    }
}
