/*
 * Exercises the header and footer of a running headless UI. The constructor opens the main page,
 * takes the experience bar out of the header and runs 20 steps, so the tests start from the same
 * settled state: level 27 with 50K of 73K experience. Tests then change that state through wallet
 * messages from FakeServer or by calling the widgets directly. Animations advance only while Host
 * is stepped, so each check of a moving value depends on the number of steps before it.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Tests.Player;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

public class HeaderTest : UiTest
{
    readonly UIHeaderExpBar bar;

    public HeaderTest()
    {
        UIWrapper.OpenPage<UIMainPage>();
        // The header is read after the page has been opened. A missing header throws here, before
        // any test body runs.
        bar = UIWrapper.Header!.GetModule<UIHeaderExpBar>()!;
        Host.Steps(20);
    }

    [Fact]
    public void Overflowing_experience_fills_the_bar_once_and_continues_in_the_next_level()
    {
        // The two additions total 30,440, more than the roughly 23K missing from 50K/73K, so the
        // bar has to fill once and start again. What is left over is the 7,840 that the wallet
        // message gives as the final amount.
        var filled = 0;
        UIHeaderAnimationEvent.OnBarFilled += () => filled++;
        Assert.Equal(("LV 27", "50K/73K"), (bar.LevelTxt.Text.ToUpperInvariant(), bar.AmountTxt.Text));
        FakeServer.Send<WalletUpdateMessage>(new()
        {
            WalletUpdates = new()
            {
                ProfileUpdates = new() { Fields = { ["level"] = FakeServer.Number(28) } },
                Updates = { new Varnu.Lobby.WalletUpdates.Types.Update { ProductId = "xp", FinalAmount = 7_840 } },
            },
        });
        bar.AddQuantity(20_000, false);
        bar.AddQuantity(10_440, true);
        // The highest fill is sampled after each step because the bar ends near 0.1, which would
        // not show that it had been full. Keeping the maximum also catches a fill that overshoots
        // 1.
        var fullest = 0f;
        for (var i = 0; i < 300; i++)
        {
            Host.Step();
            fullest = Math.Max(fullest, bar.barScript.FillValue);
        }

        Assert.Equal((1, 1f), (filled, fullest));
        Assert.Equal(("LV 28", "7840/78K"), (bar.LevelTxt.Text.ToUpperInvariant(), bar.AmountTxt.Text));
        // 7,840 of 78K is about 0.1005, hence the tolerance.
        Assert.Equal(0.1f, bar.barScript.FillValue, 0.01f);
    }

    [Fact]
    public void Goods_that_never_arrive_are_counted_once_the_screen_is_at_rest()
    {
        var filled = 0;
        UIHeaderAnimationEvent.OnBarFilled += () => filled++;
        // The level-up is raised by hand and the wallet message follows, but no goods are sent
        // flying to the header. Nothing calls AddQuantity here, so the header has to catch up by
        // itself.
        PlayerData.OnUserLevelUp!(new(new() { Level = 28 }));
        FakeServer.Send<WalletUpdateMessage>(new()
        {
            WalletUpdates = new()
            {
                Context = Varnu.Lobby.WalletUpdates.Types.Context.LevelUp,
                ProfileUpdates = new() { Fields = { ["level"] = FakeServer.Number(28) } },
                Updates = { new Varnu.Lobby.WalletUpdates.Types.Update { ProductId = "hard_currency", FinalAmount = 4321, DeltaAmount = 1 } },
            },
        });
        // An open popup means the screen is not at rest: five seconds (50 steps of 0.1) pass
        // without the bar filling. The catch-up happens only in the six seconds after the popup
        // has closed.
        UIWrapper.OpenPopup<UIQuitPopup>();
        Host.Steps(50, 0.1f);
        Assert.Equal(0, filled);
        UIWrapper.PopPopup();
        Host.Steps(60, 0.1f);
        Assert.Equal(1, filled);
        Assert.Equal("LV 28", bar.LevelTxt.Text.ToUpperInvariant());
        Assert.Equal("4321", UIWrapper.Header!.GetModule<UIHeaderHardCurrency>()!.QuantityTxt.Text);
        // The catch-up component switches itself off once the amounts are shown, so it does not
        // keep running on a settled screen.
        Assert.False(World.Find<HeaderCatchUp>()!.Enabled);
    }

    [Fact]
    public void It_never_shows_more_than_the_player_has()
    {
        // No wallet message precedes this addition, so the player still owns 50K and the text must
        // not move to 55K. A loss larger than the balance stops at 0 and does not go negative.
        bar.AddQuantity(5_000, true);
        Assert.Equal("50K/73K", bar.AmountTxt.Text);
        bar.OnExperienceLost(1_000_000);
        Assert.Equal("0/73K", bar.AmountTxt.Text);
    }

    [Fact]
    public void Every_header_and_footer_button_responds()
    {
        // The home button does nothing on the home page.
        var buttons = new Node[] { UIWrapper.Header!.Node, UIWrapper.Footer!.Node }.SelectMany(bar => bar.AllBelow<UIExtendedButton>())
            .Where(button => button.Interactable && button.Node.Name != "home").ToList();
        // Guards against a vacuous pass: with no buttons found, the next check would succeed
        // without tapping anything.
        Assert.NotEmpty(buttons);
        // Collecting the paths of the silent buttons makes a failure name them.
        Assert.Equal([], buttons.Where(button => !Answers(button.Node)).Select(button => button.Node.Path));

        // Taps one button and reports whether a popup, another page or a running balloon followed.
        // The answer is stored before the clean-up, since resetting the balloons and reopening the
        // main page erase the evidence. That clean-up also gives the next button the same starting
        // point.
        bool Answers(Node button)
        {
            Host.Steps(20);
            Host.Tap(button);
            var balloons = World.FindAll<UIBalloonComponent>();
            var answers = UIWrapper.CurrentPopup is not null || UIWrapper.CurrentPage is not UIMainPage || balloons.Exists(balloon => balloon.IsRunning);
            balloons.ForEach(balloon => balloon.Reset());
            UIWrapper.OpenPage<UIMainPage>();
            return answers;
        }
    }

    [Fact]
    public void Another_player_without_any_level_has_an_empty_bar()
    {
        // A fill of exactly 0 also rules out a NaN or infinite share, and the level text falls
        // back to 1 instead of showing 0.
        bar.Show(100, 0, 0);
        Host.Step();
        Assert.Equal(0, bar.barScript.FillValue);
        Assert.Equal("LV 1", bar.LevelTxt.Text.ToUpperInvariant());
    }

    [Fact]
    public void Another_players_profile_is_shown_with_its_own_level()
    {
        var other = FakeServer.Juno;
        // Level 3 differs from the local player's 27, so the check fails if the bar reads the
        // wrong profile.
        other.Profile.Fields["level"] = FakeServer.Number(3);
        bar.Setup(new OtherUserInfoData(new() { UserInfo = other }));
        Assert.Equal("LV 3", bar.LevelTxt.Text.ToUpperInvariant());
    }

    [Fact]
    public void Arriving_experience_pulses_the_bar()
    {
        bar.AddQuantity(1, true);
        Host.Step();
        // The pulse is visible after a single step and must end at a scale of exactly 1, or
        // repeated deliveries could leave the bar slightly enlarged.
        Assert.True(bar.barScript.Rect.Scale.X > 1.02f);
        Host.Steps(20);
        Assert.Equal(1, bar.barScript.Rect.Scale.X);
    }

    [Fact]
    public void The_header_slides_in_and_can_be_raised_above_popups()
    {
        var header = UIWrapper.Header!;
        // The resting place is recorded before the animation starts. One step in, the bar has a
        // larger Y than that; after 30 more it must match exactly.
        var rest = bar.Rect.World;
        header.PlayShowAnim();
        header.SetAnimSortOrder();
        Host.Step();
        Assert.Equal((true, 999), (bar.Rect.World.Y > rest.Y, header.Canvas!.Order));
        Host.Steps(30);
        header.SetDefaultSortOrder();
        Assert.Equal((rest, 100), (bar.Rect.World, header.Canvas.Order));
    }

    [Fact]
    public void The_header_covers_a_popup_only_until_the_goods_are_counted()
    {
        var (canvas, feedback) = (UIWrapper.Header!.Canvas!, Managers.Get<CurrencyFeedbackManager>()!);
        UIWrapper.OpenPopup<UIQuitPopup>();
        Host.Steps(30);
        // The full animation lifts the header to order 999, over the popup. Five seconds later it
        // is back at 100, and the popup is checked too, so that its closing cannot be the reason.
        feedback.AddCurrency(5, CurrencyType.Hard, default, CurrencyFeedbackType.FullAnimation);
        Host.Steps(3);
        Assert.Equal(999, canvas.Order);
        Host.Steps(50, 0.1f);
        Assert.Equal((true, 100), (UIWrapper.CurrentPopup is UIQuitPopup, canvas.Order));
    }

    [Fact]
    public void A_disabled_footer_button_looks_selected_only_when_forced()
    {
        var home = UIWrapper.Footer!.uiFooterButtonBaseList.OfType<GR_UIFooterMainMenuButton>().Single();
        home.SetInteraction(false, true);
        // Both calls act on the same disabled button, so the glow in the second check comes from
        // force alone.
        home.ShowFeedback(force: false);
        Assert.False(home.glow.Active);
        home.ShowFeedback(force: true);
        Assert.True(home.glow.Active);
    }

    [Fact]
    public void The_footer_can_show_some_of_its_buttons_and_be_restored()
    {
        var footer = UIWrapper.Footer!;
        var announced = "";
        footer.OnFooterButtonClick += (index, tag) => announced += $"{index} {tag};";
        // Button data 4 (notifications) comes first and 0 (home) second, so index 1 selects home.
        // Buttons are 216 apart and centred: two sit at -108 and 108, five run from -432 to 432.
        // Setup and Restore each announce the selected button, with its index in the current
        // arrangement: 1, then 0.
        footer.Setup([footer.buttonsData.GetButtonData(4)!, footer.buttonsData.GetButtonData(0)!], 1);
        Assert.Equal(("home 108, notifications -108", 1), (Shown(), footer.GetFooterIdxFromPage(UIWrapper.CurrentPage!)));
        footer.Restore();
        Assert.Equal("home -432, competitions -216, play 0, club 216, notifications 432", Shown());
        Assert.Equal("1 home;0 home;", announced);

        // Lists the active buttons in node order, not from left to right, which is why home comes
        // first even at 108.
        string Shown() => string.Join(", ", footer.Node.AllBelow<UIFooterButtonBase>().Where(button => button.Node.Active)
            .Select(button => $"{button.Tag} {(int)button.Rect.LocalPosition.X}"));
    }

    [Fact]
    public void The_disabled_play_button_has_a_grey_ball()
    {
        var play = UIWrapper.Footer!.uiFooterButtonBaseList[2];
        foreach (var isEnabled in new[] { true, false })
        {
            play.SetInteraction(isEnabled, true);
            // A material on an image marks it as grey. Enabled, the button has none; disabled,
            // exactly two of its images carry one.
            Assert.Equal(isEnabled ? 0 : 2, play.Node.AllBelow<Image>().Count(image => image.Material is not null));
        }
    }

    [Fact]
    public void Another_page_lifts_the_input_block_and_a_disabled_header_has_no_widgets()
    {
        var header = UIWrapper.Header!;
        header.EnableInputBlocker(true);
        Assert.True(header.GetActiveHeader()!.inputBlocker.Active);
        header.DisableHeader();
        Assert.False(bar.Node.Active);
        // Opening another page undoes both changes: the widgets hidden by DisableHeader return and
        // the input blocker is lifted.
        UIWrapper.OpenPage<Gridora.Competitions.UILeaguesPage>();
        Assert.Equal((true, false), (bar.Node.Active, header.GetActiveHeader()!.inputBlocker.Active));
    }
}
