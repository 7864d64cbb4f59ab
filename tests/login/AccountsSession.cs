/*
 * Walks through linking, logging out, switching and restarting with two guest accounts, and checks
 * after each stage which player id and login source are active. The static helpers open settings
 * rows and link an identity, and the deletion tests use them as well. Play depends on its order:
 * the first account must own the Alex Rivers identity before the second guest picks it, because
 * that is what turns a link into a switch.
 */
using Gridora.Core;
using Gridora.Home;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Settings;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Login;

/// <summary>A guest links a test identity, signs in again with it, and switches between that account and a second guest.</summary>
public sealed class AccountsSession : SessionScript
{
    /// <summary>Links the guest to a social identity, and returns on the home page.</summary>
    public static void SignInSocial(GameHost game, string identity = "Alex Rivers")
    {
        ClickSetting(game, "options_loginfacebook");
        game.Click($"{identity}/menu_select");
        game.WaitFor<UIAccountLinkPopup>();
        game.Checkpoint("linked");
        game.Click("menu_ok");
    }

    public static void ClickSetting(GameHost game, string row)
    {
        // Reuses settings that are already open. The row is scrolled into view before the click,
        // as it may lie outside the visible part of the list.
        if (UIWrapper.CurrentPopup is not UISettingsPopup)
            UIWrapper.OpenPopup<UISettingsPopup>();
        game.WaitFor<UISettingsPopup>();
        game.ScrollTo("UISettingsPopup/List", $"{row}/simpleButton");
        game.Click($"{row}/simpleButton");
    }

    protected override void Play(GameHost game)
    {
        var first = game.PlayerId;
        // One row is cancelled and the other fails; both must show an error and lead back to the
        // settings without linking anything.
        foreach (var (row, button, error) in new[]
        {
            ("options_loginfacebook", "simulated_cancel", "social"), ("options_logingoogle", "simulated_fail", "mail"),
        })
        {
            ClickSetting(game, row);
            game.WaitFor<UISimulatedSignInPopup>();
            game.Checkpoint("dialog");
            game.Click(button);
            game.Checkpoint(button);
            Assert.Contains($"{error} account failed", game.Text("errorText"));
            game.WaitFor<UISettingsPopup>();
        }

        SignInSocial(game);
        AssertPlayer(game, first, IdSource.Facebook);

        ClickSetting(game, "options_logout");
        game.Click("login_social");
        game.Click("simulated_cancel");
        game.WaitFor<UILoginPage>();
        // Restarted while logged out, so the identity alone has to lead back to the first account.
        game.RestartGame();
        game.Click("login_social");
        game.Checkpoint("identities");
        game.Click("Alex Rivers/menu_select");
        AssertPlayer(game, first, IdSource.Facebook);

        // The account has now signed in socially twice, by linking and by logging in, but the
        // bonus may be in the inbox just once.
        Assert.Equal(1, game.OnServer(world => world.Records.Get<Gridora.Server.Player>(first).Inbox.Count(entry => entry.SocialLoginBonus is not null)));

        ClickSetting(game, "options_logout");
        game.SignIn();
        var second = game.PlayerId;
        Assert.NotEqual(first, second);
        ClickSetting(game, "options_loginfacebook");
        game.Click("Alex Rivers/menu_select");
        game.WaitFor<UIAccountSwitchConfirmationPopup>();
        game.Checkpoint("switch");
        game.Click("account_switch_yes");
        game.WaitFor<UIAccountRestorationPopup>();
        game.Checkpoint("restored");
        game.Click("menu_ok");
        AssertPlayer(game, first, IdSource.Facebook);

        ClickSetting(game, "options_logout");
        // A guest login after the logout must resume the second guest, not create a third account.
        game.SignIn();
        AssertPlayer(game, second, IdSource.Guest);

        ClickSetting(game, "options_logingoogle");
        game.Click("Sam Okafor/menu_select");
        game.WaitFor<UIAccountLinkPopup>();
        // Restarts without confirming the popup: the link must already be stored when the popup
        // appears.
        game.RestartGame();
        AssertPlayer(game, second, IdSource.Google);
    }

    static void AssertPlayer(GameHost game, string id, IdSource source)
    {
        // The login must have reached the main page before the id and source are compared.
        game.WaitFor<UIMainPage>();
        Assert.Equal((id, source), (game.PlayerId, Managers.Get<StartupFlowManager>()!.LoginFlow.CurrentIdSource));
    }
}
