using Gridora.Connection;
using Gridora.Core;
using Gridora.Login;
using Gridora.Tests.Player;
using Result = Varnu.Lobby.LinkAccountResponse.Types.Result;

namespace Gridora.Tests.Login;

public class LoginFlowTest : LoginTest
{
    /// <summary>What the next session would be asked for with.</summary>
    static string Credentials => Flow.BuildSessionRequest() is { Account: { } account } ? $"{account.Realm}: {account.AuthToken}" : "guest";

    [Fact]
    public void A_guest_is_the_same_one_after_a_restart_and_logged_out_players_stay_logged_out()
    {
        Flow.Login(IdSource.Guest);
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
        Host.Steps(100, 0.1f);
        Assert.Equal((false, false), (Network.Tcp!.IsConnected, Flow.IsInProgress));
        Flow.Login(IdSource.Guest);
        Assert.Equal("key of this guest", Flow.BuildSessionRequest().Guest.AuthToken);
        // A file that is being written has another name until it is whole.
        Assert.DoesNotContain(Directory.EnumerateFiles(Data, "*", SearchOption.AllDirectories)
                .Where(file => Path.GetFileName(file) != "in-use" && Path.GetExtension(file) != ".part"),
            file => File.ReadAllText(file).Contains("key of this guest"));
    }

    [Fact]
    public void Who_signs_in_elsewhere_is_connected_with_that_proof()
    {
        Flow.Login(IdSource.Facebook);
        Assert.Equal("wait, sign in Facebook", Take());
        CreateSession();
        Assert.Equal("Facebook: Facebook proof", Credentials);
        Assert.Equal(IdSource.Facebook, Flow.LastUsedIdSource);
    }

    [Theory]
    [InlineData(true, "wait, sign in Facebook, error")]
    [InlineData(false, "wait, error")]
    public void A_service_that_refuses_or_never_gets_ready_ends_the_login_with_an_error(bool isReady, string expected)
    {
        (Facebook.IsInitialized, Facebook.Outcome) = (isReady, false);
        Flow.Login(IdSource.Facebook);
        Host.Steps(60, 0.1f);
        Assert.Equal(expected, Take());
        Assert.Equal((false, false), (Flow.IsInProgress, Network.Tcp!.IsConnecting));
    }

    [Fact]
    public void Google_vouches_anew_each_time()
    {
        Google.IsLoggedIn = Facebook.IsLoggedIn = true;
        Flow.Login(IdSource.Google);
        Assert.Equal("wait, sign in Google", Take());
        CreateSession();
        Network.Tcp!.Disconnect();
        Take();
        Flow.Login(IdSource.Facebook);
        Assert.Equal("wait", Take());
    }

    [Fact]
    public void An_answer_that_comes_after_another_login_has_begun_changes_nothing()
    {
        Facebook.Outcome = null;
        Flow.Login(IdSource.Facebook);
        Flow.Login(IdSource.Guest);
        Take();
        Facebook.Answer(true);
        Assert.Equal("", Take());
        CreateSession();
        Assert.Equal((IdSource.Guest, IdSource.Guest), (Flow.CurrentIdSource, Flow.LastUsedIdSource));
    }

    [Fact]
    public void A_login_during_another_ones_connection_waits_for_its_session()
    {
        Flow.Login(IdSource.Guest);
        Assert.True(Network.Tcp!.IsConnecting);
        Flow.Login(IdSource.Facebook);
        Assert.False(Flow.IsInProgress);
        Take();
        CreateSession("key");
        // The session that there is now belongs to the guest, whoever comes next.
        Assert.Equal("key", Flow.Persistence.GuestToken);
        Assert.Equal("wait", Take());
        Assert.True(Flow.IsInProgress);
    }

    [Fact]
    public void A_login_that_waited_for_a_connection_in_vain_begins_at_the_next_attempt()
    {
        GameAddresses.UseServer("127.0.0.1", 1, 1);
        Flow.Login(IdSource.Guest);
        Flow.Login(IdSource.Facebook);
        Flow.LoginWithLastUsedCredentials();
        Assert.Equal(IdSource.Guest, Flow.CurrentIdSource);
        Host.RunReal(() => !Network.Tcp!.IsConnecting);
        Flow.LoginWithLastUsedCredentials();
        Assert.Equal(IdSource.Facebook, Flow.CurrentIdSource);
    }

    /// <summary>A guest in the game signs in with a service, the server answers, and the player says yes or no when asked.</summary>
    [Theory]
    [InlineData(Result.AccountLinked, true, "hang up for Logout", "Facebook: Facebook proof")]
    [InlineData(Result.SameAccountLinked, true, "hang up for Logout", "Facebook: Facebook proof")]
    [InlineData(Result.AccountAlreadyLinked, true, "change account?, hang up for Logout", "Facebook: Facebook proof")]
    [InlineData(Result.AccountAlreadyLinked, false, "change account?, sign out Facebook, dismiss", "guest")]
    [InlineData(Result.NoAccountLinked, true, "log out?, hang up for Logout, sign out Facebook, sign out Google, logged out", "guest")]
    [InlineData(Result.NoAccountLinked, false, "log out?, sign out Facebook, dismiss", "guest")]
    [InlineData(Result.LinkFailure, true, "error", "guest")]
    [InlineData(null, true, "error", "guest")]
    public void A_guest_who_signs_in_elsewhere_gets_the_account_linked_or_changed(Result? result, bool answer, string expected, string credentials)
    {
        PlayAsGuest();
        Flow.Login(IdSource.Facebook);
        Assert.Equal("wait, sign in Facebook", Take());
        if (result is { } known)
            Reply(known);
        else
            Host.Steps(60, 0.1f);
        if (expected.Contains('?'))
            Answer!(answer);
        Assert.Equal(expected, Take());
        Assert.Equal(credentials, Credentials);

        // What comes after the end is too late.
        Reply(Result.AccountLinked);
        Assert.Equal("", Take());
    }

    [Fact]
    public void A_player_of_the_first_service_links_another_one_without_leaving_the_game()
    {
        Flow.Login(IdSource.Facebook);
        CreateSession();
        Flow.Login(IdSource.Google);
        Take();
        Reply(Result.AccountLinked);
        Assert.Equal(("sign in Google", IdSource.Facebook, false), (Take(), Flow.CurrentIdSource, Flow.IsInProgress));
        Assert.True(Network.Tcp!.IsConnected);
    }

    [Fact]
    public void A_linked_guest_keeps_the_old_key_until_the_new_one_has_opened_a_session()
    {
        PlayAsGuest();
        Google.Outcome = null;
        Flow.Login(IdSource.Google);
        Google.Answer(true);
        Reply(Result.AccountLinked);
        Google.Answer(false);
        Assert.Equal(("wait, sign in Google, sign in Google, error", "key"), (Take(), Flow.Persistence.GuestToken));

        Google.Outcome = true;
        Flow.Login(IdSource.Google);
        Reply(Result.AccountLinked);
        Assert.Equal("key", Flow.Persistence.GuestToken);
        CreateSession();
        Assert.Equal("", Flow.Persistence.GuestToken);
    }

    [Fact]
    public void The_last_used_service_is_asked_again_and_a_refused_guest_becomes_a_new_one()
    {
        Flow.Login(IdSource.Facebook);
        CreateSession();
        Network.Tcp!.Disconnect();
        Facebook.IsLoggedIn = false;
        Take();
        Flow.LoginWithLastUsedCredentials();
        Assert.Equal("wait, wait, sign in Facebook", Take());
        Flow.Abort();

        Flow.Login(IdSource.Guest);
        CreateSession();
        Network.Tcp!.Disconnect();
        Flow.OnIncorrectLogin();
        Take();
        Flow.LoginWithLastUsedCredentials();
        Assert.Equal(("wait", ""), (Take(), Flow.BuildSessionRequest().Guest.AuthToken));
        Assert.Equal(FinalFeedback.Kind.GuestReplaced, Flow.FinalFeedbackToShowAtSuccess.Type);
    }

    static void Reply(Result result) => FakeServer.Send<LinkAccountMessage>(new()
    {
        LinkAccountResponse = new() { Result = result, AccountLoginSuccess = new() { NewAlternateToken = "alternate" } },
    });
}
