/*
 * Checks the order in which the engine calls the hooks of components, and what scene loads,
 * toggling, destruction, errors and quitting do to that order. Small components append lines to a
 * shared static list. A test builds nodes directly or through a scene, steps the host frame by
 * frame and compares the list with the expected sequence. Tests that care only for a later phase
 * clear the list after a first step, so creation and start lines do not count.
 */
using Gridora.Engine;

namespace Gridora.Tests.Engine;

public class LifeCycleTest : EngineTest
{
    /// <summary>
    /// Static, because the nested components write to it without a reference to the test.
    /// </summary>
    static readonly List<string> seen = [];

    /// <summary>
    /// xUnit makes a new instance for each test, so this removes the lines that an earlier test
    /// left in the static list.
    /// </summary>
    public LifeCycleTest() => seen.Clear();

    /// <summary>
    /// Logs its hooks in order. A derived class that overrides a hook replaces the line for it and
    /// must call Record itself if the line is still wanted.
    /// </summary>
    class Recorder : Component
    {
        protected override void OnCreated() => Record("created");

        protected override void OnEnabled() => Record("enabled");

        protected override void OnStarted() => Record("started");

        protected override void OnUpdate() => Record("update");

        protected override void OnDisabled() => Record("disabled");

        protected override void OnDestroyed() => Record("destroyed");

        /// <summary>
        /// The node name comes first, as in "a created", so that one list shows how the calls of
        /// several nodes interleave.
        /// </summary>
        protected void Record(string step) => seen.Add($"{Node.Name} {step}");
    }

    /// <summary>
    /// Leaves out the "created" line, so a "destroyed" line is the only trace that a correct run
    /// leaves.
    /// </summary>
    sealed class DestroysItself : Recorder
    {
        protected override void OnCreated() => Node.Destroy();
    }

    sealed class Copies : Recorder
    {
        /// <summary>
        /// The copy is called "inner(Clone)", which tells its lines from those of the outer node.
        /// </summary>
        static readonly Template inner = Template.Of("inner", n => n.Add<Recorder>());

        protected override void OnCreated()
        {
            // The two lines around the copy show whether its hooks run inside the call to Copy or
            // only later.
            Record("created");
            inner.Copy(Node);
            Record("has copied");
        }
    }

    sealed class FrameEnd : Recorder
    {
        /// <summary>
        /// Logs no "update", so the maker adds just three lines in frame 1: created, enabled and
        /// started. The routine begins in frame 2, when the scene is already running.
        /// </summary>
        protected override void OnUpdate()
        {
            if (Time.Frame == 2)
                StartRoutine(Routine());
        }

        System.Collections.IEnumerator Routine()
        {
            var fresh = Node.Make("fresh");
            fresh.Add<Recorder>();
            // Waiting for the end of the frame puts the maker's line behind whatever the fresh
            // node does in that same frame.
            yield return Wait.EndOfFrame;
            Record("end of frame");
        }
    }

    sealed class Fails : Recorder
    {
        protected override void OnUpdate() => throw new InvalidOperationException("as the test wants");
    }

    /// <summary>
    /// Only requests the scene. It is built during the next Host.Step, so a test must step before
    /// it looks at the list.
    /// </summary>
    static void Load(Action<Scene> build)
    {
        Scenes.Define("test", build);
        Scenes.LoadScene("test");
    }

    [Fact]
    public void A_scene_creates_all_components_including_inactive_ones_before_enabling_any()
    {
        Load(scene =>
        {
            var a = scene.Child("a");
            a.Add<Recorder>();
            var off = a.Child("off");
            off.Add<Recorder>();
            // Switched off while the scene is being built: the component is still created, but
            // gets no enabled, started or update call.
            off.SetActive(false);
            scene.Child("b").Add<Recorder>();
        });
        Host.Step();

        // Each phase runs over the whole scene before the next begins. Creation goes a, off, b,
        // with a child before its parent's next sibling.
        Assert.Equal(
            ["a created", "off created", "b created", "a enabled", "b enabled", "a started", "b started", "a update", "b update"], seen);
    }

    /// <summary>Toggles its node during creation, like a component that shows or hides itself depending on its state.</summary>
    sealed class TogglesItself : Recorder
    {
        protected override void OnCreated()
        {
            Node.SetActive(false);
            Node.SetActive(true);
            // Recorded after the toggling, so an enable that ran too early would stand before "a
            // created".
            Record("created");
        }
    }

    [Fact]
    public void A_node_toggled_during_creation_is_enabled_once_after_all_are_created()
    {
        Load(scene =>
        {
            // The toggling node comes first, so an early enable would also show up before "b
            // created".
            scene.Child("a").Add<TogglesItself>();
            scene.Child("b").Add<Recorder>();
        });
        Host.Step();
        Assert.Equal(["a created", "b created", "a enabled", "b enabled"], seen[..4]);
    }

    [Fact]
    public void A_copy_made_in_OnCreated_is_created_and_enabled_immediately()
    {
        Load(scene => scene.Child("outer").Add<Copies>());
        Host.Step();

        // The outer node is enabled last, because its own creation is still under way while the
        // copy is created and enabled.
        Assert.Equal(
            ["outer created", "inner(Clone) created", "inner(Clone) enabled", "outer has copied", "outer enabled"], seen[..5]);
    }

    [Fact]
    public void A_component_destroyed_in_OnCreated_is_never_enabled()
    {
        Load(scene => scene.Child("brief").Add<DestroysItself>());
        Host.Step();

        // The list holds no enabled or disabled line: a component that was not enabled is not
        // disabled either.
        Assert.Equal(["brief destroyed"], seen);
    }

    [Fact]
    public void A_component_added_in_an_update_starts_in_that_frame_and_updates_in_the_next()
    {
        Load(scene => scene.Child("maker").Add<FrameEnd>());
        Host.Steps(2);
        // Skips the three lines of frame 1. The fresh node has no update in frame 2, because it
        // was added while updates were running.
        Assert.Equal(["fresh created", "fresh enabled", "fresh started", "maker end of frame"], seen[3..]);

        Host.Step();
        Assert.Equal("fresh update", seen[^1]);
    }

    [Fact]
    public void A_scene_switch_disables_all_before_destroying_any_and_keeps_persistent_nodes()
    {
        Load(scene =>
        {
            scene.Child("manager").Add<Recorder>();
            scene.Child("module").Add<Recorder>();
            var kept = scene.Child("kept");
            var below = kept.Child("below");
            below.Add<Recorder>();
            // Only the child is kept, not its parent. The parent has no recorder, so the list says
            // nothing about it.
            World.Keep(below);
        });
        Host.Step();
        seen.Clear();
        Scenes.Define("next", _ => { });
        var load = Scenes.LoadScene("next");
        // The request alone changes nothing; the old scene stays until the next step.
        Assert.False(load.IsDone);
        Host.Step();

        Assert.True(load.IsDone);
        // Nodes are disabled in scene order but destroyed in reverse order. The kept node gets
        // neither call and goes on with its update in the same frame.
        Assert.Equal(["manager disabled", "module disabled", "module destroyed", "manager destroyed", "below update"], seen);
    }

    [Fact]
    public void The_last_requested_scene_is_loaded_and_all_load_operations_complete()
    {
        Scenes.Define("one", _ => { });
        Scenes.Define("two", _ => { });
        var first = Scenes.LoadScene("one");
        var second = Scenes.LoadScene("two");
        Host.Step();

        // The first operation completes too although its scene does not become the active one, so
        // code that waits for it does not hang.
        Assert.Equal((true, true, "two"), (first.IsDone, second.IsDone, Scenes.Active));
    }

    [Fact]
    public void Toggling_a_parent_affects_its_descendants_and_destroyed_nodes_vanish_from_lookups()
    {
        var parent = Node.Make("parent");
        var child = parent.Child("child");
        var recorder = child.Add<Recorder>();
        Host.Step();
        seen.Clear();

        parent.SetActive(false);
        // ActiveSelf is the node's own switch, while Active also depends on its parents.
        Assert.True(child.ActiveSelf);
        Assert.False(child.Active);
        parent.SetActive(true);
        // Destroying takes effect in two steps: the node is disabled and gone from lookups at
        // once, but OnDestroyed runs only in the next step.
        child.Destroy();
        Assert.Equal(["child disabled", "child enabled", "child disabled"], seen);
        Assert.False(recorder.Alive());
        Assert.Null(parent.Below<Recorder>(withInactive: true));
        Assert.Null(child.Get<Recorder>());
        Assert.Null(World.Find<Recorder>(withInactive: true));

        Host.Step();
        Assert.Equal("child destroyed", seen[^1]);
    }

    [Fact]
    public void A_throwing_update_is_logged_and_does_not_affect_others()
    {
        var fails = Node.Make("fails").Add<Fails>();
        Node.Make("other").Add<Recorder>();
        Host.Steps(2);

        // One error for each of the two frames: a component that throws stays on and is called
        // again.
        Assert.Equal(2, Log.Errors.Count);
        Assert.Contains("fails: System.InvalidOperationException: as the test wants", Log.Errors[0]);
        Assert.True(fails.IsOn);
        Assert.Equal(2, seen.Count(s => s == "other update"));
        Log.ClearErrors();
    }

    /// <summary>Runs a callback in <c>OnDisabled</c>.</summary>
    sealed class RunsOnDisabled : Recorder
    {
        public Action? Callback;

        /// <summary>
        /// Replaces the "disabled" line of the recorder; the other hooks still log.
        /// </summary>
        protected override void OnDisabled() => Callback?.Invoke();
    }

    [Fact]
    public void OnDisabled_may_add_destroy_or_reparent_nodes_during_a_destruction()
    {
        var elsewhere = Node.Make("elsewhere");
        var parent = Node.Make("parent");
        var runner = parent.Add<RunsOnDisabled>();
        var ended = parent.Child("ended");
        ended.Add<Recorder>();
        var saved = parent.Child("saved");
        saved.Add<Recorder>();
        Host.Step();
        seen.Clear();
        // Runs in the middle of parent.Destroy(), when the tree is only partly taken down. It
        // destroys the same parent once more, which must not lead to a second "parent destroyed".
        runner.Callback = () =>
        {
            ended.Destroy();
            // Leaves the dying tree in time and so survives, whereas the node added below joins
            // that tree and is destroyed with it.
            saved.SetParent(elsewhere, keepPlace: false);
            parent.Child("added").Add<Recorder>();
            parent.Destroy();
        };
        parent.Destroy();
        Assert.Equal(["saved"], World.FindAll<Recorder>(withInactive: true).Select(n => n.Node.Name));
        Host.Steps(2);

        // Sorted, so the test does not depend on the order in which the nodes are destroyed.
        string[] ends = [.. seen.Where(s => s.EndsWith("destroyed")).Order()];
        Assert.Equal(["added destroyed", "ended destroyed", "parent destroyed"], ends);
        Assert.Equal(["saved update", "saved update"], seen.Where(s => s.EndsWith("update")));
    }

    sealed class Late : Component
    {
        protected override void OnUpdate() => seen.Add("update");

        protected override void OnLateUpdate() => seen.Add("late");
    }

    [Fact]
    public void A_component_added_in_an_update_gets_a_late_update_before_it_is_first_drawn()
    {
        var maker = Node.Make("maker").Add<RunsOnUpdate>();
        maker.Callback = () =>
        {
            // Cleared first, so that only one node is made although the host steps twice.
            maker.Callback = null;
            Node.Make("late").Add<Late>();
        };
        Host.Step();
        // The new node misses the updates of the frame it was added in, but not the late updates
        // that follow them.
        Assert.Equal(["late"], seen);
        Host.Step();
        Assert.Equal(["late", "update", "late"], seen);
    }

    /// <summary>
    /// Derives from Component and not from Recorder, so the list holds only the lines of Late.
    /// </summary>
    sealed class RunsOnUpdate : Component
    {
        public Action? Callback;

        protected override void OnUpdate() => Callback?.Invoke();
    }

    /// <summary>
    /// Logs without node names, as its tests compare phases: two windows write the same line twice.
    /// </summary>
    sealed class Window : Component
    {
        protected override void OnPaused(bool paused) => seen.Add($"paused {paused}");

        protected override void OnFocused(bool focused) => seen.Add($"focused {focused}");

        protected override void OnUpdate() => seen.Add("update");

        protected override void OnQuit() => seen.Add("quit");

        protected override void OnDisabled() => seen.Add("disabled");

        protected override void OnDestroyed() => seen.Add("destroyed");
    }

    [Fact]
    public void OnQuit_reaches_all_components_before_any_is_disabled_or_destroyed()
    {
        Node.Make("one").Add<Window>();
        Node.Make("two").Add<Window>();
        // Logs the flag as well, to show that IsQuitting is already true when the event is raised.
        Gridora.Engine.App.Quitting += () => seen.Add($"quitting {Gridora.Engine.App.IsQuitting}");
        Host.Platform.Send(new InputEvent.CloseWanted());
        Host.Step();
        // The frame in which the window is asked to close still runs its updates. Then each phase
        // reaches both components before the next one starts.
        Assert.Equal(
            ["update", "update", "quitting True", "quit", "quit", "disabled", "disabled", "destroyed", "destroyed"], seen);
        Assert.False(Gridora.Engine.App.IsRunning);
    }

    [Fact]
    public void While_the_window_is_minimised_no_frame_runs()
    {
        Node.Make("window").Add<Window>();
        Host.Pause();
        var frame = Time.Frame;
        Host.Steps(5);
        Assert.Equal(frame, Time.Frame);
        Host.Resume();

        // Focus is lost before the pause and comes back after it. The only update follows the
        // resume, none of the five steps adds one.
        Assert.Equal(["focused False", "paused True", "paused False", "focused True", "update"], seen);
    }
}
