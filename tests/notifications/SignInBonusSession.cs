/*
 * Walks a guest through the interface from the sign-in row of the inbox to the claim of the bonus.
 * Each step starts from the screen that the previous one left, so their order cannot change.
 */
using Gridora.Login;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Notifications;

/// <summary>A guest signs in from the inbox, is reminded of the bonus on the home page, and claims it.</summary>
public sealed class SignInBonusSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        game.Click("UIFooter/notifications");
        game.Click("inbox_sign_in");
        game.Click("Alex Rivers/menu_select");
        game.WaitFor<UIAccountLinkPopup>();
        game.Click("menu_ok");
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        game.Checkpoint("balloon");
        Assert.True(game.Shows("facebook_reward_claim_tooltip"));

        // Read before the claim, so that the check below is a difference of 20, whatever the
        // guest's balance was.
        var gold = PlayerData.UserWallet.HardCurrency;
        game.Click("UIFooter/notifications");
        game.WaitFor<UINotificationsPage>();
        game.Click("inbox_claim");
        game.Checkpoint("claimed");
        Assert.Equal(gold + 20, PlayerData.UserWallet.HardCurrency);
        Assert.False(game.Shows("inbox_claim"));
    }
}
