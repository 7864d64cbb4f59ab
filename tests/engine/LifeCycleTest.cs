using Gridora.Engine;

namespace Gridora.Tests.Engine;

public class LifeCycleTest : EngineTest
{
    static readonly List<string> seen = [];

    public LifeCycleTest() => seen.Clear();

    class Noting : Component
    {
        protected override void OnCreated() => Note("created");

        protected override void OnEnabled() => Note("enabled");

        protected override void OnStarted() => Note("started");

        protected override void OnUpdate() => Note("update");

        protected override void OnDisabled() => Note("disabled");

        protected override void OnDestroyed() => Note("destroyed");

        protected void Note(string step) => seen.Add($"{Node.Name} {step}");
    }

    sealed class EndsItself : Noting
    {
        protected override void OnCreated() => Node.Destroy();
    }

    sealed class Copies : Noting
    {
        static readonly Template inner = Template.Of("inner", n => n.Add<Noting>());

        protected override void OnCreated()
        {
            Note("created");
            inner.Copy(Node);
            Note("has copied");
        }
    }

    sealed class FrameEnd : Noting
    {
        protected override void OnUpdate()
        {
            if (Time.Frame == 2)
                StartRoutine(Routine());
        }

        System.Collections.IEnumerator Routine()
        {
            var fresh = Node.Make("fresh");
            fresh.Add<Noting>();
            yield return Wait.EndOfFrame;
            Note("end of frame");
        }
    }

    sealed class Fails : Noting
    {
        protected override void OnUpdate() => throw new InvalidOperationException("as the test wants");
    }

    static void Load(Action<Scene> build)
    {
        Scenes.Define("test", build);
        Scenes.LoadScene("test");
    }

    [Fact]
    public void A_scene_creates_all_before_it_enables_any_and_inactive_parts_too()
    {
        Load(scene =>
        {
            var a = scene.Child("a");
            a.Add<Noting>();
            var off = a.Child("off");
            off.Add<Noting>();
            off.SetActive(false);
            scene.Child("b").Add<Noting>();
        });
        Host.Step();

        Assert.Equal(
            ["a created", "off created", "b created", "a enabled", "b enabled", "a started", "b started", "a update", "b update"], seen);
    }

    /// <summary>Switches itself, as what shows or hides itself by its state does.</summary>
    sealed class Flickers : Noting
    {
        protected override void OnCreated()
        {
            Node.SetActive(false);
            Node.SetActive(true);
            Note("created");
        }
    }

    [Fact]
    public void Who_switches_itself_while_being_created_is_enabled_once_when_all_are_created()
    {
        Load(scene =>
        {
            scene.Child("a").Add<Flickers>();
            scene.Child("b").Add<Noting>();
        });
        Host.Step();
        Assert.Equal(["a created", "b created", "a enabled", "b enabled"], seen[..4]);
    }

    [Fact]
    public void A_copy_made_while_being_created_lives_at_once()
    {
        Load(scene => scene.Child("outer").Add<Copies>());
        Host.Step();

        Assert.Equal(
            ["outer created", "inner(Clone) created", "inner(Clone) enabled", "outer has copied", "outer enabled"], seen[..5]);
    }

    [Fact]
    public void Who_destroys_itself_while_being_created_is_never_enabled()
    {
        Load(scene => scene.Child("brief").Add<EndsItself>());
        Host.Step();

        Assert.Equal(["brief destroyed"], seen);
    }

    [Fact]
    public void What_is_made_in_an_update_starts_before_the_frame_ends_and_updates_in_the_next()
    {
        Load(scene => scene.Child("maker").Add<FrameEnd>());
        Host.Steps(2);
        Assert.Equal(["fresh created", "fresh enabled", "fresh started", "maker end of frame"], seen[3..]);

        Host.Step();
        Assert.Equal("fresh update", seen[^1]);
    }

    [Fact]
    public void A_scene_switch_disables_all_before_it_destroys_any_and_spares_what_is_kept()
    {
        Load(scene =>
        {
            scene.Child("manager").Add<Noting>();
            scene.Child("module").Add<Noting>();
            var kept = scene.Child("kept");
            var below = kept.Child("below");
            below.Add<Noting>();
            World.Keep(below);
        });
        Host.Step();
        seen.Clear();
        Scenes.Define("next", _ => { });
        var load = Scenes.LoadScene("next");
        Assert.False(load.IsDone);
        Host.Step();

        Assert.True(load.IsDone);
        Assert.Equal(["manager disabled", "module disabled", "module destroyed", "manager destroyed", "below update"], seen);
    }

    [Fact]
    public void The_scene_asked_for_last_comes_and_nobody_waits_for_ever()
    {
        Scenes.Define("one", _ => { });
        Scenes.Define("two", _ => { });
        var first = Scenes.LoadScene("one");
        var second = Scenes.LoadScene("two");
        Host.Step();

        Assert.Equal((true, true, "two"), (first.IsDone, second.IsDone, Scenes.Active));
    }

    [Fact]
    public void Switching_a_parent_reaches_all_below_and_destroyed_things_are_gone_at_once()
    {
        var parent = Node.Make("parent");
        var child = parent.Child("child");
        var noting = child.Add<Noting>();
        Host.Step();
        seen.Clear();

        parent.SetActive(false);
        Assert.True(child.ActiveSelf);
        Assert.False(child.Active);
        parent.SetActive(true);
        child.Destroy();
        Assert.Equal(["child disabled", "child enabled", "child disabled"], seen);
        Assert.False(noting.Alive());
        Assert.Null(parent.Below<Noting>(withInactive: true));
        Assert.Null(child.Get<Noting>());
        Assert.Null(World.Find<Noting>(withInactive: true));

        Host.Step();
        Assert.Equal("child destroyed", seen[^1]);
    }

    [Fact]
    public void A_failing_update_is_logged_and_ends_only_itself()
    {
        var fails = Node.Make("fails").Add<Fails>();
        Node.Make("other").Add<Noting>();
        Host.Steps(2);

        Assert.Equal(2, Log.Errors.Count);
        Assert.Contains("fails: System.InvalidOperationException: as the test wants", Log.Errors[0]);
        Assert.True(fails.IsOn);
        Assert.Equal(2, seen.Count(s => s == "other update"));
        Log.ClearErrors();
    }

    /// <summary>Does something while it is being switched off.</summary>
    sealed class Parting : Noting
    {
        public Action? Does;

        protected override void OnDisabled() => Does?.Invoke();
    }

    [Fact]
    public void What_a_disabled_step_adds_ends_or_saves_during_a_destruction_is_added_ended_or_saved_once()
    {
        var elsewhere = Node.Make("elsewhere");
        var parent = Node.Make("parent");
        var parting = parent.Add<Parting>();
        var ended = parent.Child("ended");
        ended.Add<Noting>();
        var saved = parent.Child("saved");
        saved.Add<Noting>();
        Host.Step();
        seen.Clear();
        parting.Does = () =>
        {
            ended.Destroy();
            saved.SetParent(elsewhere, keepPlace: false);
            parent.Child("added").Add<Noting>();
            parent.Destroy();
        };
        parent.Destroy();
        Assert.Equal(["saved"], World.FindAll<Noting>(withInactive: true).Select(n => n.Node.Name));
        Host.Steps(2);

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
    public void What_comes_during_the_updates_is_put_right_by_its_late_update_before_it_is_first_seen()
    {
        var maker = Node.Make("maker").Add<Acting>();
        maker.Does = () =>
        {
            maker.Does = null;
            Node.Make("late").Add<Late>();
        };
        Host.Step();
        Assert.Equal(["late"], seen);
        Host.Step();
        Assert.Equal(["late", "update", "late"], seen);
    }

    sealed class Acting : Component
    {
        public Action? Does;

        protected override void OnUpdate() => Does?.Invoke();
    }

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
    public void Quitting_is_told_to_all_before_anything_is_switched_off_or_destroyed()
    {
        Node.Make("one").Add<Window>();
        Node.Make("two").Add<Window>();
        Gridora.Engine.App.Quitting += () => seen.Add($"quitting {Gridora.Engine.App.IsQuitting}");
        Host.Platform.Send(new InputEvent.CloseWanted());
        Host.Step();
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

        Assert.Equal(["focused False", "paused True", "paused False", "focused True", "update"], seen);
    }
}
