/*
 * Drives the attack button of a play screen in a simulated match through timed presses and checks
 * its status, its label and the callbacks it raises. The constructor opens the screen and replaces
 * both callbacks with counters, so the tests read presses and clicks instead of real spins. Time
 * moves only through the steps a test asks for. Hold makes a complete press, while the tests that
 * interrupt a press put the pointer down themselves and never lift it.
 */
using Gridora.Login;
using Gridora.MatchPlay;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Status = Gridora.MatchPlay.UIAttackButton.Status;

namespace Gridora.Tests.MatchPlay;

public class AttackButtonTest : UiTest
{
    readonly UIAttackButton button;
    int presses;
    int clicks;

    public AttackButtonTest()
    {
        button = FakePlayScreen.Open().attackButton;
        (button.OnAttackButtonPress, button.OnClick) = (() => presses++, () => clicks++);
        // Half a second has passed on the open screen before a test touches the button.
        Host.Steps(5, 0.1f);
    }

    [Theory]
    [InlineData(0.2f, false, Status.Active, 0)]
    [InlineData(0.7f, false, Status.Active, 1)]
    [InlineData(1.2f, false, Status.AutoActivated, 5)]
    [InlineData(2f, true, Status.Active, 0)]
    public void The_length_of_a_press_decides_what_it_does(float seconds, bool limited, Status status, int clicksUpToFive)
    {
        // Limited must be set before the press: a hold of 2 seconds then yields one press, no
        // click and no auto attack, though 1.2 seconds are enough on an unlimited button.
        button.SetLimitedButtonFunctionality(limited);
        Hold(seconds);
        // Auto attack goes on clicking, so its count is capped: 5 stands for five or more, while 0
        // and 1 are exact.
        Assert.Equal((1, status, clicksUpToFive), (presses, button.CurrentStatus, Math.Min(5, clicks)));
    }

    [Fact]
    public void Auto_attack_stays_paused_until_it_is_resumed_and_stops_at_a_tap()
    {
        Hold(1.2f);
        Assert.Equal("Stop", button.attackText.Text);

        button.PauseAutoAttack();
        button.AllowButtonInteraction(true);
        button.StopAutoAttack(forceUnpause: false);
        // The clicks of the hold are dropped, so that the zero below speaks for the pause alone.
        clicks = 0;
        Host.Steps(3);
        Assert.Equal((Status.Paused, 0), (button.CurrentStatus, clicks));

        button.UnpauseAutoAttack();
        // Resuming clicks at once, with no step of time in between.
        Assert.Equal(1, clicks);
        Hold(0.1f);
        Assert.Equal((Status.Active, "Attack"), (button.CurrentStatus, button.attackText.Text));
    }

    [Fact]
    public void A_button_that_is_locked_during_a_hold_stays_locked()
    {
        Host.Down(button.Node);
        Host.Steps(6, 0.1f);
        // The lock falls 0.6 seconds into the hold, before auto attack starts. The pointer stays
        // down for another second, well past the 1.2 seconds that would start it.
        button.AllowButtonInteraction(false);
        Host.Steps(10, 0.1f);
        Assert.Equal((Status.Locked, 0), (button.CurrentStatus, clicks));
    }

    [Fact]
    public void A_popup_that_opens_during_a_hold_keeps_auto_attack_from_starting_behind_it()
    {
        Host.Down(button.Node);
        Host.Steps(6, 0.1f);
        UIWrapper.OpenPopup<UIGuestIncentivePopup>();
        Host.Steps(10, 0.1f);
        Assert.Equal((Status.Active, 0), (button.CurrentStatus, clicks));
    }

    [Fact]
    public void Only_an_invitation_to_sign_in_for_lack_of_energy_leads_to_the_shop()
    {
        Make<GR_UIOutOfEnergyInitializer>();
        // Returns the popup that is left once the invitation is closed, or null if there is none.
        UIPopup? Decline()
        {
            UIWrapper.OpenPopup<UIGuestIncentivePopup>();
            UIWrapper.ClosePopup<UIGuestIncentivePopup>();
            return UIWrapper.CurrentPopup;
        }

        UIWrapper.OpenPage<UISlotsPage>();
        Assert.IsType<Gridora.Shop.UIShopPopup>(Decline());
        UIWrapper.CloseAllPopups();
        // Its friends button invites too.
        UIWrapper.OpenPopup<Gridora.Player.UIProfilePopup>();
        Assert.IsType<Gridora.Player.UIProfilePopup>(Decline());
        UIWrapper.OpenPopup<UIGuestIncentivePopup>();
        // The invitation opened just before belongs to the slots page. The change of page must not
        // make a later refusal on the main page lead to the shop.
        UIWrapper.OpenPage<Gridora.Home.UIMainPage>();
        Assert.Null(Decline());
    }

    void Hold(float seconds)
    {
        Host.Down(button.Node);
        // Rounding keeps a quotient just below a whole number from losing a step in the cast: 0.7
        // seconds are 7 steps.
        Host.Steps((int)MathF.Round(seconds / 0.1f), 0.1f);
        Host.Up(button.Rect.ScreenCentre);
        Host.Steps(4, 0.1f);
    }
}
