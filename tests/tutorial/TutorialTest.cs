using Gridora.Competitions;
using Gridora.Core;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Tutorial;

namespace Gridora.Tests.Tutorial;

public class TutorialTest : UiTest
{
    readonly List<string> events = [];

    static GR_TutorialManager Manager => Managers.Get<GR_TutorialManager>()!;

    /// <summary>Adds a phase whose steps have these names.</summary>
    void Phase(string name, params TutorialStepName[] steps)
    {
        var node = Manager.Node.Child(name);
        foreach (var step in steps)
            node.Child(step.ToString()).Add<VXTutorialStep>().Name = step;
        var phase = node.Add<VXTutorialPhase>();
        phase.IsNormalMatchTutorial = true;
        phase.OnPhaseStart += () => events.Add($"{name} starts");
        phase.OnPhaseEnd += () => events.Add($"{name} ends");
    }

    static void Session(int phase)
    {
        var player = FakeServer.Juno;
        player.Profile.Fields["is_ftue"] = new() { BoolValue = true };
        // The server counts from 1.
        player.Profile.Fields["ftue_phase"] = FakeServer.Number(phase + 1);
        FakeServer.Session(player);
    }

    [Fact]
    public void Phases_follow_one_another_up_to_the_end()
    {
        Phase("first", TutorialStepName.EditProfile, TutorialStepName.SelectTeam);
        Phase("empty");
        Phase("last", TutorialStepName.Match);
        Manager.OnNewStepStart += step => events.Add($"step {step}");
        Manager.OnTutorialComplete += () => events.Add("done");

        Session(0);
        Assert.True(Manager.IsStep(TutorialStepName.Match, TutorialStepName.EditProfile));
        Manager.GoToNextStep();
        Manager.GoToNextStep();
        Assert.True(Manager.IsStep(TutorialStepName.Match));
        Manager.GoToNextStep();
        Manager.GoToNextStep();

        Assert.Equal(["first starts", "step 0", "step 1", "first ends", "empty starts", "empty ends", "last starts", "step 0", "last ends", "done"], events);
        Assert.False(Manager.IsInProgress);
    }

    [Theory]
    [InlineData(201, "b starts")]
    [InlineData(150, "a starts")]
    [InlineData(202, "")]
    public void The_tutorial_resumes_at_the_phase_stored_on_the_server(int phase, string starts)
    {
        Phase("a", TutorialStepName.Match);
        Phase("b", TutorialStepName.Chat);
        Session(phase);
        Assert.Equal(starts, string.Join(' ', events));
        Assert.Equal(starts.Length > 0, Manager.IsInProgress);
    }

    [Fact]
    public void A_timed_step_advances_automatically_and_flagged_steps_are_skipped_at_a_checkpoint()
    {
        Phase("a", TutorialStepName.Match, TutorialStepName.Actions, TutorialStepName.Chat);
        var steps = Manager.Node.AllBelow<VXTutorialStep>();
        steps[0].TimedNextStepAfterSecs = 1;
        steps[1].NeverShowIfCheckpoint = true;
        Session(0);
        Host.Steps(9, 0.1f);
        Assert.True(Manager.IsStep(TutorialStepName.Match));
        Host.Steps(2, 0.1f);
        Assert.True(Manager.IsStep(TutorialStepName.Chat));
    }

    /// <summary>No training is requested during the tutorial, whichever manager receives the player data first.</summary>
    [Fact]
    public void Startup_does_not_wait_for_trainings_during_the_tutorial()
    {
        Phase("a", TutorialStepName.Match);
        var ready = false;
        Managers.Get<BattleEventsManager>()!.OnSetupCompleted += _ => ready = true;
        Session(0);
        Assert.True(ready);
    }
}
