/*
 * Checks which credentials `GR_LoginFlow` uses, and what it shows the player, as logins succeed,
 * fail, overlap or link accounts. The base class records the flow's events as text. `Take` returns
 * that text and clears it, so each assertion covers only the events since the previous call.
 * `CreateSession` waits for the connection and delivers a successful session, while `Reply`
 * delivers the answer to a link request. `Restart` must be followed by `Begin`, which rebuilds the
 * scene and replaces the fake providers.
 */
using Gridora.Connection;
using Gridora.Core;
using Gridora.Login;
using Gridora.Tests.Player;
using Result = Varnu.Lobby.LinkAccountResponse.Types.Result;

namespace Gridora.Tests.Login;

public class LoginFlowTest : LoginTest
{
    /// <summary>The credentials that the next session request would carry.</summary>
    static string Credentials => Flow.BuildSessionRequest() is { Account: { } account } ? $"{account.Realm}: {account.AuthToken}" : "guest";

    [Fact]
    public void A_guest_keeps_its_account_after_a_restart_and_a_logged_out_player_stays_logged_out()
    {
        Flow.Login(IdSource.Guest);
        // A first-time guest has no token yet, and the empty string asks for a new account. The
        // session below supplies the key.
        Assert.Equal("", Flow.BuildSessionRequest().Guest.AuthToken);
        CreateSession("key of this guest");
        Assert.False(Flow.IsInProgress);

        Restart();
        Begin();
        Host.RunReal(() => Network.Tcp!.IsConnected);
        Assert.Equal("key of this guest", Flow.BuildSessionRequest().Guest.AuthToken);

        Flow.LogOut();
        Restart();
        Begin();
        // Ten seconds without a connection show that the logout outlives the restart.
        Host.Steps(100, 0.1f);
        Assert.Equal((false, false), (Network.Tcp!.IsConnected, Flow.IsInProgress));
        Flow.Login(IdSource.Guest);
        // Logging out keeps the guest's key, so choosing guest again returns to the same account.
        Assert.Equal("key of this guest", Flow.BuildSessionRequest().Guest.AuthToken);
        // A file has a temporary name until it is completely written.
        Assert.DoesNotContain(Directory.EnumerateFiles(Data, "*", SearchOption.AllDirectories)
                .Where(file => Path.GetFileName(file) != "in-use" && Path.GetExtension(file) != ".part"),
            file => File.ReadAllText(file).Contains("key of this guest"));
    }

    [Fact]
    public void Signing_in_with_a_provider_connects_with_its_token()
    {
        Flow.Login(IdSource.Facebook);
        Assert.Equal("wait, sign in Facebook", Take());
        CreateSession();
        Assert.Equal("Facebook: Facebook proof", Credentials);
        Assert.Equal(IdSource.Facebook, Flow.LastUsedIdSource);
    }

    [Fact]
    public void An_Apple_account_signs_in_once_and_then_uses_the_servers_refresh_token()
    {
        Flow.Login(IdSource.Apple);
        // Completes the dialog by hand; the bytes of "first" become the token of the first session
        // request.
        Apple.Dialogs[0](new("user", [1], "first"u8.ToArray()));
        Host.Steps(2);
        Assert.Equal("Apple: first", Credentials);
        CreateSession();

        Restart();
        Begin();
        Host.RunReal(() => Network.Tcp!.IsConnected);
        // `Begin` has made new bindings, so an empty list means that no dialog has been opened
        // since the restart.
        Assert.Empty(Apple.Dialogs);
        // The identity token is now empty and the request relies on "refresh", which
        // `CreateSession` hands out for Apple only.
        Assert.Equal(("Apple: ", "refresh"), (Credentials, Flow.BuildSessionRequest().Account.RefreshToken));
    }

    [Theory]
    [InlineData(true, "wait, sign in Facebook, error")]
    [InlineData(false, "wait, error")]
    public void A_provider_that_refuses_or_never_initializes_fails_the_login(bool isReady, string expected)
    {
        (Facebook.IsInitialized, Facebook.Outcome) = (isReady, false);
        Flow.Login(IdSource.Facebook);
        // Six seconds are longer than the flow waits for a provider to initialize. In that case
        // the sign-in is never reached, hence "wait, error".
        Host.Steps(60, 0.1f);
        Assert.Equal(expected, Take());
        Assert.Equal((false, false), (Flow.IsInProgress, Network.Tcp!.IsConnecting));
    }

    [Fact]
    public void Google_signs_in_again_on_every_login()
    {
        // Both providers claim to be logged in already. Google must be asked all the same, while
        // Facebook's existing login is reused and leaves only "wait".
        Google.IsLoggedIn = Facebook.IsLoggedIn = true;
        Flow.Login(IdSource.Google);
        Assert.Equal("wait, sign in Google", Take());
        CreateSession();
        Network.Tcp!.Disconnect();
        // Drops the event of the hang-up, which would otherwise appear in the next assertion.
        Take();
        Flow.Login(IdSource.Facebook);
        Assert.Equal("wait", Take());
    }

    [Fact]
    public void A_late_sign_in_is_undone_once_another_login_has_started()
    {
        // Keeps the Facebook sign-in pending, so that the guest login can overtake it.
        Facebook.Outcome = null;
        Flow.Login(IdSource.Facebook);
        Flow.Login(IdSource.Guest);
        Take();
        Facebook.Answer(true);
        // The provider's success comes too late to be used, so it is signed out again and the
        // guest login goes on undisturbed.
        Assert.Equal("sign out Facebook", Take());
        CreateSession();
        Assert.Equal((IdSource.Guest, IdSource.Guest), (Flow.CurrentIdSource, Flow.LastUsedIdSource));
    }

    [Fact]
    public void A_login_started_while_another_is_connecting_waits_for_that_session()
    {
        Flow.Login(IdSource.Guest);
        Assert.True(Network.Tcp!.IsConnecting);
        Flow.Login(IdSource.Facebook);
        // The second login is only queued: the flow counts as idle until the guest's session has
        // arrived.
        Assert.False(Flow.IsInProgress);
        Take();
        CreateSession("key");
        // This session belongs to the guest, regardless of the pending login.
        Assert.Equal("key", Flow.Persistence.GuestToken);
        Assert.Equal("wait", Take());
        Assert.True(Flow.IsInProgress);
    }

    [Fact]
    public void A_login_queued_behind_a_failed_connection_starts_at_the_next_attempt()
    {
        // Port 1 stands for a server that cannot be reached, so the connection attempt fails.
        GameAddresses.UseServer("127.0.0.1", 1, 1);
        Flow.Login(IdSource.Guest);
        Flow.Login(IdSource.Facebook);
        // An attempt while the connection is still pending must not start the queued login. The
        // same call after the failure does, and prefers the queued Facebook to the last used
        // guest.
        Flow.LoginWithLastUsedCredentials();
        Assert.Equal(IdSource.Guest, Flow.CurrentIdSource);
        Host.RunReal(() => !Network.Tcp!.IsConnecting);
        Flow.LoginWithLastUsedCredentials();
        Assert.Equal(IdSource.Facebook, Flow.CurrentIdSource);
    }

    /// <summary>A logged-in guest signs in with a provider, the server replies, and the player answers any confirmation prompt.</summary>
    [Theory]
    [InlineData(Result.AccountLinked, true, "hang up for Logout", "Facebook: Facebook proof")]
    [InlineData(Result.SameAccountLinked, true, "hang up for Logout", "Facebook: Facebook proof")]
    [InlineData(Result.AccountAlreadyLinked, true, "change account?, hang up for Logout", "Facebook: Facebook proof")]
    [InlineData(Result.AccountAlreadyLinked, false, "change account?, sign out Facebook, dismiss", "guest")]
    [InlineData(Result.NoAccountLinked, true, "log out?, hang up for Logout, sign out Facebook, sign out Google, logged out", "guest")]
    [InlineData(Result.NoAccountLinked, false, "log out?, sign out Facebook, dismiss", "guest")]
    [InlineData(Result.LinkFailure, true, "error, sign out Facebook", "guest")]
    [InlineData(null, true, "error, sign out Facebook", "guest")]
    public void A_guest_who_signs_in_with_a_provider_links_or_switches_the_account(
        Result? result, bool answer, string expected, string credentials)
    {
        PlayAsGuest();
        Flow.Login(IdSource.Facebook);
        Assert.Equal("wait, sign in Facebook", Take());
        // A null result means that the server stays silent; six seconds then exceed the time
        // allowed for a reply.
        if (result is { } known)
            Reply(known);
        else
            Host.Steps(60, 0.1f);
        // A question mark in the expected text marks the cases with a prompt. For
        // `AccountAlreadyLinked` answered with false, the flow records "change account?", then
        // signs Facebook out, dismisses the wait and stays a guest.
        if (expected.Contains('?'))
            Answer!(answer);
        Assert.Equal(expected, Take());
        Assert.Equal(credentials, Credentials);

        // A reply after the flow has ended is ignored.
        Reply(Result.AccountLinked);
        Assert.Equal("", Take());
    }

    [Fact]
    public void A_Facebook_player_links_another_provider_without_disconnecting()
    {
        Flow.Login(IdSource.Facebook);
        CreateSession();
        Flow.Login(IdSource.Google);
        Take();
        Reply(Result.AccountLinked);
        // The first sign-in was taken above, so this one is the second, which Google needs after
        // the link. The session goes on under Facebook, with no "hang up".
        Assert.Equal(("sign in Google", IdSource.Facebook, false), (Take(), Flow.CurrentIdSource, Flow.IsInProgress));
        Assert.True(Network.Tcp!.IsConnected);
    }

    [Fact]
    public void A_linked_guest_keeps_the_guest_token_until_the_new_credentials_open_a_session()
    {
        PlayAsGuest();
        Google.Outcome = null;
        Flow.Login(IdSource.Google);
        Google.Answer(true);
        Reply(Result.AccountLinked);
        // The link has succeeded, but the second sign-in that should yield new credentials fails.
        // The guest token is then the player's only way back and must survive.
        Google.Answer(false);
        Assert.Equal(("wait, sign in Google, sign in Google, error", "key"), (Take(), Flow.Persistence.GuestToken));

        Google.Outcome = true;
        Flow.Login(IdSource.Google);
        Reply(Result.AccountLinked);
        // Even with both sign-ins done, the token stays until a session with the Google account
        // has opened.
        Assert.Equal("key", Flow.Persistence.GuestToken);
        // As after a failed connection.
        Flow.LoginWithLastUsedCredentials();
        CreateSession();
        Assert.Equal("", Flow.Persistence.GuestToken);
    }

    [Fact]
    public void A_slow_second_sign_in_does_not_fail_a_completed_link()
    {
        PlayAsGuest();
        Google.Outcome = null;
        Flow.Login(IdSource.Google);
        Google.Answer(true);
        Reply(Result.AccountLinked);
        // As long as the silence that fails an unanswered link request, but here the link is
        // complete, so the wait for the second sign-in must not raise an error.
        Host.Steps(60, 0.1f);
        Google.Answer(true);
        Assert.Equal(("wait, sign in Google, sign in Google, hang up for Logout", "Google: Google proof"), (Take(), Credentials));
    }

    [Fact]
    public void A_session_without_a_new_token_keeps_the_guests_token()
    {
        PlayAsGuest();
        Network.Tcp!.Disconnect();
        Flow.Login(IdSource.Guest);
        // An empty key in the response means that there is no new one, and must not overwrite the
        // stored "key".
        CreateSession(newGuestKey: "");
        Assert.Equal("key", Flow.Persistence.GuestToken);
    }

    [Fact]
    public void The_last_used_provider_is_reused_and_a_rejected_guest_is_replaced_by_a_new_one()
    {
        Flow.Login(IdSource.Facebook);
        CreateSession();
        Network.Tcp!.Disconnect();
        // Forces a new sign-in, because a provider that is still logged in would be reused without
        // one.
        Facebook.IsLoggedIn = false;
        Take();
        Flow.LoginWithLastUsedCredentials();
        Assert.Equal("wait, wait, sign in Facebook", Take());
        // Ends the Facebook attempt, so that the guest login below does not have to queue behind
        // it.
        Flow.Abort();

        Flow.Login(IdSource.Guest);
        CreateSession();
        Network.Tcp!.Disconnect();
        // Reports the guest's key as rejected. The next attempt therefore sends an empty token,
        // which asks for a new guest, and prepares the popup that tells the player.
        Flow.OnIncorrectLogin();
        Take();
        Flow.LoginWithLastUsedCredentials();
        Assert.Equal(("wait", ""), (Take(), Flow.BuildSessionRequest().Guest.AuthToken));
        Assert.Equal(FinalFeedback.Kind.GuestReplaced, Flow.FinalFeedbackToShowAtSuccess.Type);
    }

    /// <summary>
    /// Attaches the same login data to every result, failures included, so that the result alone
    /// decides what the flow does.
    /// </summary>
    static void Reply(Result result) => FakeServer.Send<LinkAccountMessage>(new()
    {
        LinkAccountResponse = new() { Result = result, AccountLoginSuccess = new() { NewAlternateToken = "alternate" } },
    });
}
