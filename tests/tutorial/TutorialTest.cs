/*
 * Tests the client's tutorial manager, the reader of the academy sheet and the start-up that
 * depends on both tutorial and player data. Most phase tests build small phases under the
 * manager's node with Phase, then call Session, which delivers a player whose stored phase decides
 * where the tutorial starts. Phases and their settings therefore have to be in place before
 * Session is called. Starts and ends are logged in the shared events list, so that order can be
 * compared as text.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Tutorial;

public class TutorialTest : UiTest
{
    readonly List<string> events = [];

    static GR_TutorialManager Manager => Managers.Get<GR_TutorialManager>()!;

    /// <summary>Adds a phase whose steps have these names.</summary>
    void Phase(string name, params TutorialStepName[] steps)
    {
        // The steps become children of the phase's node in the order given, and that is the order
        // in which they are played.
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

        // Session itself starts the first phase and its step 0.
        Session(0);
        // IsStep accepts several names and is true if one of them is the current step, here
        // EditProfile.
        Assert.True(Manager.IsStep(TutorialStepName.Match, TutorialStepName.EditProfile));
        Manager.GoToNextStep();
        Manager.GoToNextStep();
        Assert.True(Manager.IsStep(TutorialStepName.Match));
        // This call ends the last phase and completes the tutorial. The next one has nothing left
        // to advance and must add no event.
        Manager.GoToNextStep();
        Manager.GoToNextStep();

        // Step numbers restart at 0 in each phase, and a phase without steps starts and ends at
        // once without reporting a step.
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
        // With two phases, 201 resumes at the second and 202 lies past the last, so nothing
        // starts. 150 begins at the first.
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
        // Nine steps make 0.9 s, short of the 1 s limit, and two more make 1.1 s. Neither check
        // sits on the limit itself, where rounding could decide it.
        Host.Steps(9, 0.1f);
        Assert.True(Manager.IsStep(TutorialStepName.Match));
        Host.Steps(2, 0.1f);
        // Actions, the step in between, is passed over because of its flag.
        Assert.True(Manager.IsStep(TutorialStepName.Chat));
    }

    [Fact]
    public void A_replay_can_step_back_and_ends_with_its_phase()
    {
        Phase("a", TutorialStepName.Match, TutorialStepName.Actions);
        Phase("b", TutorialStepName.Chat);
        // A replay needs no player data, so Session is not called here.
        Manager.Replay();
        Manager.GoToNextStep();
        Manager.GoToPreviousStep();
        Assert.True(Manager.IsStep(TutorialStepName.Match));
        // The phase has steps 0 and 1, so 2 is past its end. The phase ends, and b does not start
        // as it would in the normal run.
        Manager.GoToStep(2);
        Assert.Equal(["a starts", "a ends"], events);
        Assert.False(Manager.IsInProgress);
    }

    [Fact]
    public void An_after_tutorial_hint_is_raised_once_and_until_it_is_consumed()
    {
        var node = Node.Make("screen");
        var container = node.Add<TutorialContainer>(made => made.forceStep = TutorialStepName.Chat);
        node.Add<UITutorial>().AddAfterTutorialContainer(container);
        // The hint's shared setting is stored under the name of its step and has to be there
        // before the first attempt.
        PlayerPrefWrapper.SaveSharedInt("Chat", 1);

        Assert.True(Manager.TryToPerformAfterTutorialStep(TutorialStepName.Chat, showPanel: true));
        Assert.True(node.Get<Canvas>()!.OwnOrder && UIManager.Instance!.IsActiveInScene<UITutorialPanel>());
        Manager.ConsumeAfterTutorialStep();
        Assert.False(Manager.TryToPerformAfterTutorialStep(TutorialStepName.Chat, showPanel: true));
        // Consuming must undo both effects: the canvas loses its own order and the panel closes.
        Assert.False(node.Get<Canvas>()!.OwnOrder || UIManager.Instance!.IsActiveInScene<UITutorialPanel>());
    }

    [Fact]
    public void The_academy_sheet_keeps_its_phase_order_and_completes_the_cards()
    {
        var reader = new TrainingFtueReader();
        // The rows are out of order on purpose: ids 4 and 3 belong to phase 2 and come before id 1
        // of phase 1.
        reader.OnConfigFileParsed(SpreadsheetFileParser.Read("""
            {"gameConfig": {"ftueV3": [
              {"id": 4, "phase": 2, "slot": " ,attack,gift,hard_currency"}, {"id": 3, "phase": 2, "slot": "attack,random"},
              {"id": 1, "phase": 1, "slot": "", "deltaYards": 9}]}}
            """, new ConfigurationAbTests())!);

        // Phase 2 stays ahead as in the sheet, while ids rise within a phase.
        Assert.Equal([3, 4, 1], reader.GetAllSteps().Select(step => step.Id));
        // The blank first entry of the slot text is dropped, so attack becomes the first card.
        Assert.Equal(new("attack", "gift", "hard_currency", false, 0, 0), reader.GetStep(4)!.Slot);
        // Row 3 names one real card and "random"; the reader has to fill both open places with
        // actual cards.
        Assert.DoesNotContain(new[] { reader.GetStep(3)!.Slot.SecondProduct, reader.GetStep(3)!.Slot.ThirdProduct }, card => card is "" or "random");
        // A step with an empty slot gets 0 yards even though its row says 9.
        Assert.Equal(0, reader.GetStep(1)!.DeltaYards);
        // Ids 3 and 1 open their phases; 4 follows 3.
        Assert.Equal([true, false, true], new[] { 3, 4, 1 }.Select(id => reader.IsFirstStep(2, id)));
    }

    /// <summary>No training is requested during the tutorial, whichever manager receives the player data first.</summary>
    [Fact]
    public void Startup_does_not_wait_for_trainings_during_the_tutorial()
    {
        Phase("a", TutorialStepName.Match);
        var ready = false;
        // Subscribed before Session, and checked straight after it without running a frame or
        // answering a request for trainings.
        Managers.Get<BattleEventsManager>()!.OnSetupCompleted += _ => ready = true;
        Session(0);
        Assert.True(ready);
    }
}
