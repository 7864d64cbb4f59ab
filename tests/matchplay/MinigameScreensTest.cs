/*
 * Drives the minigame screens with taps and simulated time, and checks what they show and where
 * they lead. The constructor opens the fake play screen first, and the tests that leave a minigame
 * compare the current page with that instance. Each test wins a throw or a gift through the
 * statically imported helpers, then passes time in small portions to look at states in the middle
 * of an animation.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Tests.Competitions;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.Tests.MatchPlay.FakeMinigames;

namespace Gridora.Tests.MatchPlay;

public class MinigameScreensTest : UiTest
{
    readonly UISlotsPage playScreen;

    public MinigameScreensTest()
    {
        playScreen = FakePlayScreen.Open();
        Pass(0.5f);
    }

    /// <summary>
    /// Nine guards show as four helmets when the throw scores, because the chosen target shows the
    /// ball instead. A blocked throw without guards still shows one helmet, on the chosen target.
    /// </summary>
    [Theory]
    [InlineData(true, 2u, 2, "+240")]
    [InlineData(true, 9u, 4, "+240")]
    [InlineData(false, 2u, 2, "+60<sprite name=xp>")]
    [InlineData(false, 0u, 1, "+60<sprite name=xp>")]
    public void A_throw_shows_the_guards_and_the_reward_and_cannot_be_left_before(bool scores, uint guards, int helmets, string amount)
    {
        WinThrow(scores, guards);
        var screen = ThrowAt(1);
        Pass(0.5f);
        // Half a second after the choice, a tap on another target and the back button must both
        // change nothing. Back works only once the result has been shown.
        Host.Tap(screen.allTargets[4].Node);
        UIWrapper.CurrentPage!.OnBackButton();
        Pass(4);

        Assert.Equal((1, scores, !scores), (screen.ButtonPressedIdx, screen.allTargets[1].ballIcon.IsOn, screen.allTargets[1].helmetIcon.IsOn));
        Assert.Equal((helmets, amount), (screen.allTargets.Count(target => target.helmetIcon.IsOn), screen.rewardProgression.Text));
        UIWrapper.CurrentPage.OnBackButton();
        Assert.Same(playScreen, UIWrapper.CurrentPage);
    }

    [Fact]
    public void Being_led_away_during_the_slow_motion_restores_the_speed_the_sound_and_the_navigation()
    {
        WinThrow(scores: true);
        ThrowAt(0);
        // The slow motion still runs half a second after the tap, so the page is left while the
        // speed is 0.3.
        Pass(0.5f);
        Assert.Equal((0.3f, true), (Time.Scale, Audio.IsPlayingAmbient("sfx_minigame_ambience")));

        UIWrapper.OpenPage<UIMainPage>();
        Pass(0.1f);

        Assert.Equal((1, false, false), (Time.Scale, Audio.IsPlayingAmbient("sfx_minigame_ambience"), SlotsManager.InterceptsNavigation()));
    }

    /// <summary>
    /// The 300 points already contain the multiplier, so at 150 per cent the screen starts with 300
    /// / 1.5 = 200 and then changes to 300. Zero per cent counts as no multiplier.
    /// </summary>
    [Theory]
    [InlineData(150u, "+200")]
    [InlineData(0u, "+300")]
    public void A_training_shows_the_experience_before_and_after_its_multiplier(uint percentage, string before)
    {
        var training = FakeTrainings.Training(FakeTrainings.Camp, -1);
        training.ExpMultiplierPercentage = percentage;
        FakeTrainings.Offer(training);
        Managers.Get<GR_NavigationManager>()!.SetTrainingSlot(true);
        WinThrow(scores: true, experience: 300);
        var screen = ThrowAt(2);
        // Looks every 0.1 s, for 5 s at most, so that the text is read before the multiplier is
        // applied to it.
        for (var step = 0; step < 50 && !screen.throwResultRoot.Active; step++)
            Pass(0.1f);

        Assert.Equal(before, screen.xpWonContainer.name!.Text);
        Pass(0.6f);
        Assert.Equal("+300", screen.xpWonContainer.name.Text);
    }

    [Fact]
    public void The_chosen_card_shows_its_gift_and_a_second_tap_skips_the_wait()
    {
        WinGift();
        var screen = Open<UIGiftingHandler>();
        Pass(0.5f);

        Host.Tap(screen.giftingCards[1].Node);
        Pass(0.25f);
        Host.Tap(screen.blockingPanel.Node);

        Assert.Equal("for Wren", Managers.Get<MiniGameManager>()!.Get<GiftingMinigame>()!.GetGiftData()!.GiftId);
        Assert.Equal([0.5f, 1, 0.5f], screen.giftingCards.Select(card => card.canvasGroup.Alpha));
        Assert.Equal("Gold", screen.giftingCards[1].productText.Text);
        Pass(0.6f);
        Assert.Same(playScreen, UIWrapper.CurrentPage);
    }

    [Fact]
    public void The_recap_panel_names_the_gift_and_leads_back()
    {
        WinGift();
        var recap = Open<UIGiftingHandler>().Node.AllBelow<UIGiftingRecapContainer>()[0];
        Pass(0.5f);
        Assert.False(recap.recapText.Node.Active);

        recap.Show("hard_currency", "1,200", "Wren");
        Pass(0.1f);
        Assert.Equal("You sent 1,200 Gold to Wren", recap.recapText.Text);
        Host.Tap(recap.button.Node);
        Pass(0.5f);
        Assert.Same(playScreen, UIWrapper.CurrentPage);
    }

    /// <summary>
    /// A gift with two options, where the screen has three cards, and an attack with empty data
    /// must both end on the play screen with no flow left running.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_minigame_that_cannot_be_shown_leaves_the_play_screen_usable(bool isGift)
    {
        if (isGift)
            WinGift(options: 2);
        else
            Win("attack", new(), new());
        Pass(7);

        Assert.Same(playScreen, UIWrapper.CurrentPage);
        Assert.False(playScreen.IsSlotsFlowActive);
    }

    /// <summary>
    /// Rounds to whole frames at 60 a second, so 0.25 s becomes 15 steps.
    /// </summary>
    void Pass(float seconds) => Host.Steps((int)MathF.Round(seconds * 60));

    UiChooseAndTapHandler ThrowAt(int target)
    {
        var screen = Open<UiChooseAndTapHandler>();
        Pass(1.3f);
        Host.Tap(screen.allTargets[target].Node);
        return screen;
    }
}
