/*
 * Runs the whole game in a `GameHost` and disturbs it while an identity is being linked. `Link`
 * completes a link through the settings, while `Ask` stops at the question that a conflicting
 * identity raises. `InterruptEach` repeats `Ask` for every kind of interruption and compares
 * player and identity source with those from before. The other tests disturb the moment of
 * choosing an identity, or link one outside a club.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Settings;
using Gridora.Teams;
using Gridora.Tests.Session;
using Gridora.Ui;

namespace Gridora.Tests.Login;

/// <summary>Interrupts the linking of an identity. The player must keep the account, and must be able to try again.</summary>
[Collection("host")]
public sealed class InterruptedSignInTest : IDisposable
{
    /// <summary>
    /// xUnit creates a new instance for each test case, so every case begins with its own game.
    /// </summary>
    readonly GameHost game = new(new() { PaintsEveryFrame = false });

    public void Dispose() => game.Dispose();

    [Fact]
    public void An_interrupted_question_is_a_no()
    {
        var first = game.PlayerId;
        // Ties this Google identity to the first player. After the logout and the new sign-in,
        // choosing it again must raise the question about another saved player.
        Link("options_logingoogle", "Alex Rivers");
        AccountsSession.ClickSetting(game, "options_logout");
        game.SignIn();
        InterruptEach<UIAccountSwitchConfirmationPopup>("Alex Rivers", "belongs to another saved player");

        // Gives the second player a Facebook and a Google identity. Once that player is back
        // through the social login, the unused Google identity of Kim Tanaka conflicts with the
        // linked one and leads to the other question.
        Link("options_loginfacebook", "Sam Okafor");
        Link("options_logingoogle", "Sam Okafor");
        AccountsSession.ClickSetting(game, "options_logout");
        game.Click("login_social");
        game.Click("Sam Okafor/menu_select");
        game.WaitFor<UIMainPage>();
        InterruptEach<UIConfirmLogoutAndTryAgainPopup>("Kim Tanaka", "mail account");

        // After twelve interrupted questions, a yes must still work and bring back the first
        // player.
        Ask<UIAccountSwitchConfirmationPopup>("Alex Rivers");
        game.Click("account_switch_yes");
        game.WaitFor<UIAccountRestorationPopup>();
        Assert.Equal(first, game.PlayerId);
    }

    /// <param name="seconds">The time from the drop to the choice; null if the drop follows and loses the reply.</param>
    [Theory]
    [InlineData(0f), InlineData(5f), InlineData(null)]
    public void An_identity_chosen_around_a_drop_is_linked_once_the_account_is_back(float? seconds)
    {
        var player = game.PlayerId;
        AccountsSession.ClickSetting(game, "options_loginfacebook");
        game.WaitFor<UISimulatedSignInPopup>();
        // Zero is a value and not null, so 0 and 5 both choose the identity after the drop. Only
        // null takes the other branch.
        if (seconds is { } passed)
        {
            game.DropConnection();
            game.Pass(passed);
            game.Click("Kim Tanaka/menu_select");
        }
        else
            game.BeforeReplies(() =>
            {
                game.Click("Kim Tanaka/menu_select");
                // The choice has already been made when the connection goes, but its reply is
                // lost, so the game cannot know whether the server has linked the identity.
                game.DropConnection(losesReplies: true);
            });

        game.WaitFor<UIAccountPopup>();
        Assert.Equal((player, IdSource.Facebook), (game.PlayerId, Managers.Get<StartupFlowManager>()!.LoginFlow.CurrentIdSource));
        // Exactly one human player on the server shows that the repeated attempt has not created a
        // second account.
        Assert.Single(game.OnServer(world => world.Records.Where<Gridora.Server.Player>(other => !other.IsBot)));
    }

    [Fact]
    public void An_identity_chosen_while_the_server_closes_the_connection_is_linked_later()
    {
        AccountsSession.ClickSetting(game, "options_loginfacebook");
        game.WaitFor<UISimulatedSignInPopup>();
        game.BeforeReplies(() =>
        {
            game.Switchboard("disconnect?reason=ServerOffline");
            game.Click("Kim Tanaka/menu_select");
            // Lets half a second pass after the choice, still ahead of the replies, so that the
            // closing of the connection and the choice overlap.
            game.Pass(0.5f);
        });
        game.WaitFor<UIAccountLinkPopup>();
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_kicked_player_who_links_an_identity_stays_on_the_club_selection(bool isGuest)
    {
        if (!isGuest)
            Link("options_loginfacebook", "Alex Rivers");
        var captain = game.ConnectOtherPlayer();
        // The player joins the captain's team only to be kicked out of it, which is what leads to
        // the club selection.
        Managers.Get<TeamsManager>()!.RequestJoinTeam(captain.Record.Profile.Fields["team_id"].StringValue);
        game.Pass(1);
        captain.Send(new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } });
        game.Click("UIKickedOutPopup/team_find");
        game.WaitFor<UITeamSelectionPage>();
        Link("options_logingoogle", "Alex Rivers");
        // Checked again after the link, because finishing it must not move a player without a club
        // to another page.
        game.WaitFor<UITeamSelectionPage>();
    }

    void Link(string row, string identity)
    {
        AccountsSession.ClickSetting(game, row);
        game.Click($"{identity}/menu_select");
        game.WaitFor<UIAccountLinkPopup>();
        game.Click("menu_ok");
    }

    /// <summary>Fails if the settings show the mail account as signed in, because that row has no button.</summary>
    T Ask<T>(string identity) where T : UIAccountQuestionPopup
    {
        AccountsSession.ClickSetting(game, "options_logingoogle");
        game.Click($"{identity}/menu_select");
        return game.WaitFor<T>();
    }

    void InterruptEach<T>(string identity, string text) where T : UIAccountQuestionPopup
    {
        var state = (game.PlayerId, Managers.Get<StartupFlowManager>()!.LoginFlow.CurrentIdSource);
        // `RestartGame` has an optional parameter, so it needs a lambda to become an `Action`,
        // whereas the plain methods convert directly.
        Action[] interruptions =
        [
            game.DropConnection, () => game.Switchboard("disconnect?reason=ServerOffline"), GoAwayAndReturn, () => UIWrapper.OpenPage<UIMainPage>(),
            () => game.RestartGame(), game.KillGame,
        ];
        foreach (var interrupt in interruptions)
        {
            Ask<T>(identity);
            Assert.Contains(text, game.Text("popupText"));
            interrupt();
            // The comparison, and the next `Ask`, need a connected game on its main page. The
            // managers are looked up anew afterwards, since some interruptions restart the game.
            WaitUntilFree();
            Assert.Equal(state, (game.PlayerId, Managers.Get<StartupFlowManager>()!.LoginFlow.CurrentIdSource));
        }
    }

    void GoAwayAndReturn()
    {
        game.Minimise();
        game.Pass(10);
        game.Resume();
    }

    /// <summary>Waits for the connection, and for the end of all popups but the settings.</summary>
    void WaitUntilFree()
    {
        // Gives the interruption time to show. Without this, the condition below could already
        // hold in the state from before it.
        game.Pass(2);
        game.PassUntil(() => Network.Tcp!.IsConnected && UIWrapper.CurrentPage is UIMainPage && UIWrapper.CurrentPopup is null or UISettingsPopup);
    }
}
