/*
 * Checks what the player sees while a login or the configuration is pending, using a complete
 * `GameHost` without painting every frame. Each test creates its own host and passes game time
 * until the expected page, popup or button appears. `ButtonWatcher` observes every frame, since a
 * brief flash of the buttons would escape a check at the end.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Login;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Login;

[Collection("host")]
public sealed class LoginPageTest
{
    [Fact]
    public void A_returning_player_never_sees_the_login_buttons()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        ButtonWatcher watcher = null!;
        game.RestartGame(beforeScenes: () =>
        {
            watcher = Node.Make("watcher").Add<ButtonWatcher>();
            // The watcher is added before the scenes load and must outlive them to see the login
            // page from its first frame.
            World.Keep(watcher.Node);
        });
        game.WaitFor<UIMainPage>();
        // Exactly one value, false, proves two things: the page was seen, as the set would
        // otherwise be empty, and its buttons were never active.
        Assert.Equal([false], watcher.Seen);
    }

    [Fact]
    public void A_refused_login_shows_a_failure_instead_of_the_ball_and_then_the_buttons()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        game.Switchboard("disconnect?reason=NotAuthorized");
        game.WaitFor<UIWaitingForLoginPopup>();
        Assert.Equal((true, false), (game.Shows("UIWaitingForLoginPopup/Failure"), game.Shows("UIWaitingForLoginPopup/Ball")));
        game.PassUntil(() => game.CanClick("login_guest"));
    }

    [Fact]
    public void The_rewards_wait_behind_a_spinner_until_the_configuration_has_been_read()
    {
        using var game = new GameHost(new() { PaintsEveryFrame = false });
        // Starts a new check, so that the popup opens while the configuration is not ready.
        Managers.Get<ConfigurationManager>()!.CheckForUpdates();
        UIWrapper.OpenPopup<UIGuestIncentivePopup>();
        var rewards = UIWrapper.CurrentPopup!.Node.Below<LoginRewards>()!;
        (bool Spinner, bool Reward) Shown() => (rewards.loadingPanel.loadingSpinner!.Active, rewards.places[0].container.Active);
        Assert.Equal((true, false), Shown());
        game.PassUntil(() => Shown() == (false, true));
        game.PressEscape();
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
    }

    /// <summary>Records, in every frame of the login page, whether its buttons are there.</summary>
    sealed class ButtonWatcher : Component
    {
        public HashSet<bool> Seen { get; } = [];

        protected override void OnLateUpdate()
        {
            // Frames without an active login page are skipped, because they say nothing about the
            // buttons.
            if (World.Find<UILoginPage>() is { Node.Active: true } page)
                Seen.Add(page.facebookButton.Node.Active);
        }
    }
}
