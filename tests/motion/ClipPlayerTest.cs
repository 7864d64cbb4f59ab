/*
 * Checks how a clip player advances time, applies tweens to nodes and fires events on components
 * of its own node. The tests share one node with a player and a receiver that records its calls,
 * and advance frames by hand with chosen lengths, so expected positions follow from elapsed time.
 * Playing and seeking apply or move the clip at once, while events fire only as frames pass. The
 * last test compares the memory allocated per frame with that of movement done by hand.
 */
using System.Collections;
using System.Numerics;
using Gridora.Engine;
using Gridora.Tests.Engine;
using SkiaSharp;

namespace Gridora.Tests.Motion;

public class ClipPlayerTest : EngineTest
{
    readonly Node node = Node.Make("node");
    readonly Receiver receiver;
    readonly ClipPlayer player;

    public ClipPlayerTest()
    {
        receiver = node.Add<Receiver>();
        player = node.Add<ClipPlayer>();
        Host.Step();
    }

    /// <summary>
    /// Stands in for a game component: clips call its methods by name and animate its property, and
    /// the tests read back what happened.
    /// </summary>
    sealed class Receiver : Component
    {
        public List<string> Calls { get; } = [];

        [Animated]
        public float Level { get; set; }

        /// <summary>
        /// Copies Level inside the callback, so a test can tell that the callback runs after the
        /// new value is written.
        /// </summary>
        public float LevelWhenApplied { get; private set; }

        /// <summary>
        /// Lets a test act on the player from inside an event, while the player is still advancing.
        /// </summary>
        public Action? Answer { get; set; }

        [Callable]
        public void Record(string what) => Calls.Add(what);

        [Callable]
        public void Reply()
        {
            Calls.Add("reply");
            Answer?.Invoke();
        }

        protected override void OnClipApplied() => LevelWhenApplied = Level;

        /// <summary>
        /// The state is a function, so it is evaluated when the wait ends and not when the routine
        /// starts.
        /// </summary>
        public IEnumerator WaitFor(float seconds, Func<object> state)
        {
            yield return Wait.Seconds(seconds);
            Calls.Add($"waited: {state()}");
        }
    }

    /// <summary>
    /// The cases cover a length that is no multiple of the frame, sums with rounding such as three
    /// frames of 0.1, exact sums, and a frame longer than the whole clip.
    /// </summary>
    [Theory]
    [InlineData(0.26f, 1 / 60f)]
    [InlineData(0.3f, 0.1f)]
    [InlineData(1f, 0.125f)]
    [InlineData(0.05f, 0.3f)]
    public void A_wait_for_the_clips_length_resumes_in_the_frame_in_which_the_clip_ends(float length, float frame)
    {
        player.Play(Clip.Of("move", length).Move("", default, new Vector2(100, 0)).Event(length, "Record", "end"));
        receiver.StartRoutine(receiver.WaitFor(length, () => (player.IsPlaying, player.Time, node.Rect.Position.X)));
        while (receiver.Calls.Count == 0)
        {
            Assert.True(player.IsPlaying);
            Host.Step(frame);
        }

        // The order matters: the event comes first, then the routine, which already sees the
        // player stopped, its time back at 0 and the node at its final position.
        Assert.Equal(["end", "waited: (False, 0, 100)"], receiver.Calls);
    }

    [Fact]
    public void Events_fire_once_and_in_order_including_at_both_ends_and_seeking_fires_none()
    {
        // Events are added out of order on purpose; the player must fire them by time.
        var clip = Clip.Of("calls", 0.4f)
            .Event(0.4f, "Record", "end").Event(0, "Record", "start").Event(0.2f, "Record", "b").Event(0.1f, "Record", "a");
        player.Play(clip);
        Assert.Empty(receiver.Calls);
        Host.Step(0.1f);
        // Playing fires nothing by itself. The first frame covers 0 to 0.1 with both ends
        // included, so it fires two events.
        Assert.Equal(["start", "a"], receiver.Calls);
        Host.Steps(6, 0.1f);
        Assert.Equal(["start", "a", "b", "end"], receiver.Calls);

        receiver.Calls.Clear();
        player.Play(clip);
        // Seeking to 0.3 passes three events silently, which leaves just the one at 0.4 for the
        // following frames.
        player.Time = 0.3f;
        Assert.Empty(receiver.Calls);
        Host.Steps(3, 0.1f);
        Assert.Equal(["end"], receiver.Calls);
    }

    [Fact]
    public void An_event_may_restart_the_clip_or_play_another()
    {
        var clip = Clip.Of("again", 0.2f).Move("", default, new Vector2(100, 0)).Event(0.2f, "Reply");
        // The first reply makes the count 1, so the same clip starts again; the second makes it 2,
        // so the other clip starts.
        receiver.Answer = () => player.Play(receiver.Calls.Count < 2 ? clip : Clip.Of("other", 5).Fade("", 0, 1));
        player.Play(clip);
        Host.Steps(2, 0.1f);
        Assert.Equal((true, 0), (player.IsPlaying, node.Rect.Position.X));
        Host.Steps(3, 0.1f);
        // Two more frames end the restarted clip and start the other one at 0; the third frame
        // takes it to 0.1.
        Assert.Equal((2, true, 0.1f), (receiver.Calls.Count, player.IsPlaying, player.Time));
    }

    [Fact]
    public void An_event_may_rewind_a_loop()
    {
        receiver.Answer = player.Rewind;
        player.Play(Clip.Of("round", 0.25f).Move("", default, new Vector2(100, 0)).Event(0.25f, "Reply").Loop());
        Host.Steps(2, 0.125f);
        // The second frame reaches 0.25 and fires the event, whose rewind puts the node back at 0.
        // The next 0.125 seconds are half the clip, hence 50.
        Assert.Equal((1, 0), (receiver.Calls.Count, node.Rect.Position.X));
        Host.Step(0.125f);
        Assert.Equal(50, node.Rect.Position.X);
    }

    [Fact]
    public void An_interrupted_clip_resumes_and_a_stopped_one_restarts()
    {
        var slide = Clip.Of("slide", 1).Move("", default, new Vector2(100, 0));
        var grow = Clip.Of("grow", 1).Scale("", 1, 2);
        player.Clips = [slide, grow];
        player.Play("slide");
        Host.Steps(4, 0.125f);
        player.Play("grow");
        Host.Steps(2, 0.125f);
        // Slide stops at 0.5 seconds, position 50, and grow reaches 0.25 seconds, scale 1.25. Each
        // clip leaves the other's property alone.
        Assert.Equal((50, 1.25f), (node.Rect.Position.X, node.Rect.Scale.X));

        player.Play("slide");
        Host.Step(0.125f);
        // Slide kept its time while grow played, so it continues at 0.625 seconds instead of 0.
        Assert.Equal(62.5f, node.Rect.Position.X);

        player.Stop();
        Host.Step(0.125f);
        Assert.Equal(62.5f, node.Rect.Position.X);
        player.Play("slide");
        // Stopping keeps the last pose but drops the time, so the next play applies the start pose
        // at once, before a frame has passed.
        Assert.Equal(0, node.Rect.Position.X);
    }

    [Fact]
    public void A_missing_or_empty_clip_does_not_play()
    {
        player.Play();
        player.Play("unknown");
        // A length alone is not enough: this clip has nothing to animate and no event, so it
        // counts as empty.
        player.Play(Clip.Of("empty", 100));
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void An_inactive_node_stops_its_player()
    {
        player.Clip = Clip.Of("move", 1).Move("", default, new Vector2(100, 0)).Event(0.5f, "Record", "late");
        player.PlaysWhenEnabled = true;
        player.Play();
        Host.Step(0.25f);
        node.SetActive(false);
        // A full second passes while the node is inactive, yet the node stays at 25 and the event
        // at 0.5 is not fired.
        Host.Steps(4, 0.25f);
        Assert.Equal((false, 25), (player.IsPlaying, node.Rect.Position.X));
        Assert.Empty(receiver.Calls);

        node.SetActive(true);
        // Activation starts the clip from 0 again instead of resuming at 0.25, and applies the
        // first pose without a frame.
        Assert.Equal((true, 0), (player.IsPlaying, node.Rect.Position.X));
    }

    [Fact]
    public void Game_time_and_speed_drive_a_clip()
    {
        player.Play(Clip.Of("move", 1).Move("", default, new Vector2(100, 0)));
        Time.Scale = 0;
        Host.Steps(3, 0.25f);
        Assert.Equal(0, player.Time);
        Time.Scale = 0.5f;
        player.Speed = 2;
        // A frame of 0.25 at time scale 0.5 and speed 2 advances the clip by 0.25 seconds, a
        // quarter of the way.
        Host.Step(0.25f);
        Assert.Equal(25, node.Rect.Position.X);
    }

    [Fact]
    public void A_clip_animates_descendants_by_path()
    {
        var icon = node.Child("row").Child("icon");
        var (image, canvas, group) = (icon.Add<Image>(), icon.Add<Canvas>(), node.Add<Group>());
        Sprite red = new Plain(SKColors.Red), blue = new Plain(SKColors.Blue);
        image.Sprite = red;
        player.Clip = Clip.Of("all", 1)
            .Fade("", 0, 1).Property("", nameof(Receiver.Level), 0f, 8f)
            .Fade("row/icon", 1, 0).Fill("row/icon", 0, 1).Rotate("row/icon", 0, 90).Size("row/icon", default, new Vector2(40))
            .Sprite("row/icon", blue, 0.5f).Switch<Canvas>("row/icon", true, 0.5f).Order("row/icon", 7, 0.5f)
            .Hide("row", 1)
            .Scale("not/there", 0, 1);
        player.Play();
        // Before its time of 0.5, the switch to true keeps the canvas disabled, and sprite and
        // order keep their old values.
        Assert.Equal((red, false, 0), (image.Sprite, canvas.Enabled, canvas.Order));
        player.NormalizedTime = 0.5f;
        // Applies the new time straight away, without a frame.
        player.Sample();

        Assert.Equal((0.5f, 4, 4), (group.Alpha, receiver.Level, receiver.LevelWhenApplied));
        Assert.Equal((128, 0.5f, 45f, 20f), ((int)image.Color.Alpha, image.Amount, icon.Rect.Rotation.Z, icon.Rect.Size.X));
        Assert.Equal((blue, true, 7), (image.Sprite, canvas.Enabled, canvas.Order));
        Assert.True(icon.Active);
        Host.Steps(2, 0.25f);
        // The clip hides the parent row at its end; the icon reports inactive because its ancestor
        // is.
        Assert.False(icon.Active);
        // Resetting restores the pose at time 0, including the visibility of the row.
        player.Reset();
        Assert.Equal((true, 0), (icon.Active, group.Alpha));
    }

    [Fact]
    public void Tweens_of_one_property_play_in_sequence_and_a_loop_repeats()
    {
        player.Play(Clip.Of("pop", 0.4f)
            .Scale("", 1.1f, 1, at: 0.3f)
            .Scale("", 0.8f, 1.1f, at: 0.1f, until: 0.2f)
            .Event(0.4f, "Record", "round").Loop());
        var seen = new List<float> { node.Rect.Scale.X };
        for (var i = 0; i < 10; i++)
        {
            Host.Step(0.1f);
            seen.Add(MathF.Round(node.Rect.Scale.X, 3));
        }

        // The scale holds 0.8 before the first tween and 1.1 between the two. At 0.4 the loop
        // wraps to 0, so the sample shows 0.8 and the end value of 1 does not appear.
        Assert.Equal([0.8f, 0.8f, 1.1f, 1.1f, 0.8f, 0.8f, 1.1f, 1.1f, 0.8f, 0.8f, 1.1f], seen);
        Assert.Equal(["round", "round"], receiver.Calls);
    }

    /// <summary>
    /// The baseline: it moves its node by hand between two positions on alternate frames.
    /// </summary>
    sealed class Shaking : Component
    {
        protected override void OnUpdate() => Rect.Position = new Vector2(Time.Frame % 2);
    }

    [Fact]
    public void A_playing_clip_allocates_no_more_than_moving_by_hand()
    {
        for (var i = 0; i < 20; i++)
            node.Child($"{i}");
        var shaking = node.Add<Shaking>();
        var byHand = AllocatedPerFrame();
        // Must be off before the second measurement, or its cost would be counted with the clip's.
        shaking.Enabled = false;
        var clip = Clip.Of("busy", 100).Property("", nameof(Receiver.Level), 0f, 1f);
        for (var i = 0; i < 20; i++)
            clip.Move($"{i}", default, new Vector2(100), Ease.OutBack).Rotate($"{i}", 0, 90);
        player.Play(clip);

        Assert.InRange(AllocatedPerFrame(), 0, byHand);
    }

    /// <summary>
    /// Runs 200 frames first, so that one-time allocations are not counted, then averages over 100
    /// frames on this thread. The integer division drops a remainder below 100 bytes.
    /// </summary>
    long AllocatedPerFrame()
    {
        Host.Steps(200);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Host.Steps(100);
        return (GC.GetAllocatedBytesForCurrentThread() - before) / 100;
    }
}
