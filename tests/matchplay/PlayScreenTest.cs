/*
 * Tests the play screen as a whole: the reveal of the cards, the score bar, results, minigames,
 * layout and toasts. The constructor opens the fake play screen and lets it settle; the tests then
 * send faked replies, yards and messages and pass time. Time runs in steps of 0.1 s, so expected
 * times are multiples of that. Many tests look twice, once before and once after an animation,
 * because values must neither appear early nor be counted twice.
 */
using Gridora.Chat;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tests.Competitions;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.Tests.MatchPlay.FakePlayScreen;

namespace Gridora.Tests.MatchPlay;

public class PlayScreenTest : UiTest
{
    readonly UISlotsPage page;

    public PlayScreenTest()
    {
        page = Open();
        Pass(1.5f);
    }

    static SlotsManager Slots => Managers.Get<SlotsManager>()!;

    /// <summary>
    /// The player's own team is on the left of the bar.
    /// </summary>
    string OwnYards => page.scoreSection.bar.leftScore.Text;

    /// <summary>
    /// Two equal first cards delay everything from the third time on by 0.5 s, for example from 0.9
    /// to 1.4. A real triple moves only the last two times further, from 2.2 to 3.2 and from 2.8 to
    /// 4.8.
    /// </summary>
    [Theory]
    [InlineData("gold gift gift", "0.6 0.9 0.9 1.2 1.7 2.3")]
    [InlineData("gold gold gift", "0.6 0.9 1.4 1.7 2.2 2.8")]
    [InlineData("gold gold gold", "0.6 0.9 1.4 1.7 3.2 4.8")]
    public void A_reveal_waits_for_a_possible_triple_and_celebrates_a_real_one(string cards, string times)
    {
        // Collects the moments of four events in one list; the cards account for three entries,
        // which makes six times for a reveal.
        var (start, seen) = (Time.Now, new List<string>());
        void Note() => seen.Add($"{Time.Now - start:0.0}");
        Slots.SlotCardDiscovered += (_, _) => Note();
        Slots.SlotCardRewardFeedback += Note;
        Slots.SlotCardsFlowEnded += Note;
        Slots.OnNewSlottingAllowed += Note;

        Reply(cards);
        // A second reply must not start a second reveal.
        Reply(cards);
        Pass(6);

        // The step that looks for a minigame takes one frame.
        Assert.Equal(times, string.Join(' ', seen));
    }

    [Fact]
    public void Own_yards_reach_the_bar_after_the_reveal_and_only_once()
    {
        var started = 0;
        Managers.Get<CurrencyFeedbackManager>()!.OnAddCurrencyStart += () => started++;
        Reply("progression gold gift", ("progression", 1_200), ("xp", 45), ("energy", 1));
        // A teammate's 6 yards reach the bar at once, 1284 + 6 = 1290, while the player's own 1200
        // wait for the reveal and make it 2490 at the end.
        Gain(Own, "Okoro", 6);
        Pass(1.6f);
        Assert.Equal(("1290", false), (OwnYards, page.slotReward.IsShown));

        Pass(0.2f);
        Assert.Equal(("1200", "45", true), (page.slotReward.firstText.Text, page.slotReward.secondText.Text, page.slotReward.IsShown));
        Pass(3);
        Assert.Equal("2490", OwnYards);

        // A reply without rewards must not bring up the reward display.
        Reply("gold gift attack");
        Pass(1.8f);
        Assert.False(page.slotReward.IsShown);
        UIWrapper.OpenPage<UIMainPage>();
        // The count spans both reveals and the change of page, so a flight that was started again
        // would raise it above two.
        Assert.Equal(2, started);
    }

    /// <summary>
    /// Covers a refusal, no cards, too few and too many cards, the last three with a reward of an
    /// unknown kind. Each must end the flow without logging an error.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("gold")]
    [InlineData("what ever else more")]
    public void A_refusal_or_a_malformed_reply_leaves_the_screen_usable(string? cards)
    {
        if (cards is null)
            FakeServer.Send<SlotMessage>(new() { SlotResponse = new() { Failure = new() } });
        else
            Reply(cards, ("unknown", 3));
        Pass(3.2f);
        Assert.False(page.IsSlotsFlowActive);
        Assert.Empty(Log.Errors);
    }

    [Fact]
    public void A_play_that_ends_during_a_reveal_shows_its_result_and_score_afterwards()
    {
        Reply("gold gift attack", ("progression", 5));
        Pass(1);
        EndPlay();
        Pass(1);
        // The clock stops at once, but the score stays at 17 and the result stays hidden until the
        // reveal is over; then the 7 points make it 24.
        Assert.Equal(("00:00", "17", false), (page.scoreboard.timeCounter.Text, page.scoreboard.left.score.Text, page.actionResult.awayResult.Node.Active));

        Pass(1.5f);
        Assert.Equal(("24", true), (page.scoreboard.left.score.Text, page.actionResult.awayResult.Node.Active));
        Assert.Equal(UIAttackButton.Status.Locked, page.attackButton.CurrentStatus);
    }

    [Fact]
    public void A_won_minigame_opens_instead_of_the_way_back_and_its_yards_fly_in_on_return()
    {
        FakeMinigames.WinThrow(scores: true);
        Gain(Own, FakeServer.Juno.Id, 30);
        // The footer button would normally leave the play screen, but a won minigame takes
        // precedence.
        Host.Tap(UIWrapper.Footer!.uiFooterButtonBaseList[0].Node);
        Assert.IsType<UIMinigamePage>(UIWrapper.CurrentPage);

        UIWrapper.OpenPage<UISlotsPage>();
        Pass(0.5f);
        // The 30 yards are held back during the minigame and are added only on return, 1284 + 30 =
        // 1314.
        Assert.Equal("1284", OwnYards);
        Pass(3);
        Assert.Equal(("1314", false, true), (OwnYards, page.IsSlotsFlowActive, page.backButton.IsOn));
    }

    /// <summary>
    /// Yards that arrive while the page is closed must be in the bar on return, here 1284 + 16 =
    /// 1300, even though the play has ended and its result is showing.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_bar_catches_up_with_a_play_that_ended_during_a_minigame(bool isGift)
    {
        if (isGift)
            FakeMinigames.WinGift();
        else
            FakeMinigames.WinThrow(scores: true);
        Slots.OpenWonMinigame();
        Pass(1);
        Gain(Own, "Okoro", 16);
        Gain(Other, "Brask", 93);
        EndPlay();

        UIWrapper.OpenPage<UISlotsPage>();
        Pass(4);
        Assert.Equal(("1300", "1200", true), (OwnYards, page.scoreSection.bar.rightScore.Text, page.actionResult.awayResult.Node.Active));
    }

    [Theory]
    [InlineData(1000, 526)]
    [InlineData(1200, 560)]
    [InlineData(700, 446)]
    public void The_field_grows_in_a_taller_window_and_pushes_the_cards_down(int windowHeight, float fieldHeight)
    {
        // Dividing by the scale factor makes the distance independent of the window's size, and
        // subtracting half the field's height leaves the space between the field's lower edge and
        // the middle of the cards.
        float Gap() => (page.scrimmage.Rect.ScreenCentre.Y - page.slotItems.Rect.ScreenCentre.Y) / Screen.ScaleFactor - page.scrimmage.FieldHeight / 2;
        var gap = Gap();
        Host.Resize(540, 1100);
        // The window changes while another page is open, so the play screen has to adapt when it
        // is opened again.
        UIWrapper.OpenPage<UIMainPage>();
        Pass(1);
        Host.Resize(540, windowHeight);
        UIWrapper.OpenPage<UISlotsPage>();
        Pass(1);
        Assert.Equal(fieldHeight, page.scrimmage.FieldHeight, 0.1f);
        Assert.Equal(gap, Gap(), 0.1f);
    }

    /// <summary>
    /// At 300 per cent the 300 points first show as 300 / 3 = 100. At 150 and at 0 per cent the
    /// full 300 shows from the start.
    /// </summary>
    [Theory]
    [InlineData(300u, "100", "300")]
    [InlineData(150u, "300", "300")]
    [InlineData(0u, "300", "300")]
    public void A_training_shows_experience_before_and_after_its_multiplier(uint percentage, string before, string after)
    {
        var training = FakeTrainings.Training(FakeTrainings.Camp, -1);
        training.ExpMultiplierPercentage = percentage;
        FakeTrainings.Offer(training);
        Managers.Get<GR_NavigationManager>()!.SetTrainingSlot(true);
        UIWrapper.RefreshCurrentPage();
        Assert.Equal("Train", page.attackButton.attackText.Text);

        Reply("xp gold gift", ("xp", 300));
        Pass(1.7f);
        Assert.Equal(before, page.slotReward.firstText.Text);
        Pass(2.5f);
        Assert.Equal((after, true), (page.slotReward.firstText.Text, page.IsSlotsFlowActive));
    }

    /// <summary>
    /// The first click leaves x1 and the cycle returns to x1 after the highest multiplier that the
    /// energy allows. With 36 that is x2, with 200 it is x10, and with 19 the button stays at x1.
    /// </summary>
    [Theory]
    [InlineData(19u, "x1 x1 x1 x1")]
    [InlineData(36u, "x2 x1 x2 x1")]
    [InlineData(200u, "x2 x5 x10 x1")]
    public void The_multiplier_cycles_through_what_the_energy_allows(uint energy, string labels)
    {
        FakeServer.Change(("energy", energy, 0));
        Assert.Equal(labels, string.Join(' ', Enumerable.Range(0, 4).Select(_ =>
        {
            page.energyMultiplierButton.OnClickInvoke();
            return page.energyMultiplierText.Text;
        })));
    }

    [Fact]
    public void A_toast_stays_for_its_time_and_ignores_the_own_messages_and_gained_helmets()
    {
        // The player's own message and a helmet that was gained, not lost, show nothing.
        page.OnNewChatMessageReceived(new ChatDataSentStandard("mine", "1", "", FakeServer.Juno.Id));
        page.ShowHelmetToast("Brask", "defence", 1);
        Assert.False(page.toast.panel.Active);

        page.OnNewChatMessageReceived(new ChatDataReceivedCaptain("Go!", "2", "", "Okoro"));
        Pass(3.5f);
        Assert.True(page.toast.chatNotificationItem.Node.Active);
        // A new toast replaces the one on show and gets its full time: it is still there after 3 s
        // and gone after 3.8 s.
        page.ShowGiftToast("Ines", "Ines", "energy", 5);
        Pass(3);
        Assert.Equal((false, true), (page.toast.chatNotificationItem.Node.Active, page.toast.giftNotificationItem.Node.Active));
        Pass(0.8f);
        Assert.False(page.toast.panel.Active);
    }

    /// <summary>
    /// A message that arrives during a result is kept for the next play. Opening the club page
    /// counts as reading it, and after 60 s on another page it is too old to show.
    /// </summary>
    [Theory]
    [InlineData(true, false, true)]
    [InlineData(true, true, false)]
    [InlineData(false, false, false)]
    public void A_message_waits_until_the_result_has_gone_unless_it_is_read_or_out_of_date(bool isRecent, bool isRead, bool isShown)
    {
        EndPlay();
        Pass(4);
        page.OnNewChatMessageReceived(new ChatDataReceivedStandard("What a run!", "1", "", "Okoro"));
        Pass(1);
        Assert.False(page.toast.panel.Active);

        if (isRead)
            UIWrapper.OpenPage<UIClubPage>();
        else
            UIWrapper.OpenPage<UIActionsPage>();
        Pass(isRecent ? 10 : 60);
        // Joining the next play removes the result that held the message back.
        Managers.Get<ActionsManager>()!.JoinAction("p9");
        UIWrapper.OpenPage<UISlotsPage>();
        Pass(1);
        Assert.Equal(isShown, page.toast.panel.Active);
    }

    /// <summary>
    /// Rounding is needed because a quotient such as 1.6 / 0.1 need not be a whole number in
    /// floating point.
    /// </summary>
    void Pass(float seconds) => Host.Steps((int)MathF.Round(seconds / 0.1f), 0.1f);
}
