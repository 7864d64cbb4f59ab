/*
 * Checks login from the client's side. A test builds its own TestWorld, connects TestClients to
 * it, and asserts on the answers and on messages the server sends unasked. Login is called with
 * nothing for a new guest, with a token string for a returning one, or with an AccountLogin for an
 * external account. Clients of one test share its world, so the order of logins and disposals
 * decides what later assertions see. The name test at the end needs no world and calls the
 * validation directly.
 */
using Varnu.Lobby;
using Reason = Varnu.Lobby.Disconnect.Types.Reason;

namespace Gridora.Tests.Server;

public class LoginTests
{
    [Fact]
    public async Task A_new_guest_has_all_that_a_client_needs_to_start()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();

        Assert.Equal(36, client.Record.Id.Length);
        Assert.Equal(40, client.Team.Length);
        Assert.NotEmpty(client.Token);
        Assert.Equal("de", client.Record.Profile.Fields["country_code"].StringValue);
        Assert.Equal(50ul, client.Holds("energy"));

        var team = await client.Club();
        Assert.Contains($"main_league_{client.Team}", team.Leagues.Values);
        Assert.InRange(team.Division, 1u, 10u);
        Assert.True(team.Logo.Bg > 0);
        Assert.Equal([client.Record.Id], team.Owners);
        // The indexer throws for a missing key, so this also proves that the guest is listed among
        // the club's players.
        Assert.True(team.PlayersData[client.Record.Id] is { IsCaptain: true, Online: true });
    }

    [Fact]
    public async Task A_guest_comes_back_by_the_token_and_finds_everything()
    {
        using var test = new TestWorld();
        using var first = await test.Connect().Login();
        await first.Ask(new() { FreeRewardRequest = new() }, answer => answer.FreeRewardResponse);
        await first.Ask(new() { UpdateNickName = new() { NickName = "Ada" } }, answer => answer.UpdateNickNameResponse);
        await first.Ask(new() { FtueRequest = new() { Phase = 3 } }, answer => answer.FtueResponse);
        // Phase 2 is sent after phase 3 on purpose: the profile must still say 3 after the
        // restart, so a lower phase must not overwrite a higher one.
        await first.Ask(new() { FtueRequest = new() { Phase = 2 } }, answer => answer.FtueResponse);

        test.Restart(after: TimeSpan.FromHours(20));
        using var second = await test.Connect().Login(first.Token);

        Assert.Equal(first.Record.Id, second.Record.Id);
        Assert.Equal(first.Team, second.Team);
        Assert.Equal(first.Holds("hard_currency") + 1, second.Holds("hard_currency"));
        Assert.Equal("Ada", second.Record.Profile.Fields["display_name"].StringValue);
        Assert.Equal(3, second.Record.Profile.Fields["ftue_phase"].Int32Value);
    }

    /// <summary>
    /// Pairs a change to a login request with the reason expected for the refusal. Changing
    /// Guest.AuthToken needs a request that already has Guest set, while assigning Account switches
    /// the credentials away from Guest. The AuthToken next to "gone" has the form that the linking
    /// test accepts, so there the AlternateToken is what must cause the refusal.
    /// </summary>
    public static readonly TheoryData<Action<CreateSessionRequest>, Reason> Refusals = new()
    {
        { request => request.Guest.AuthToken = "made up", Reason.InvalidLoginCredentials },
        { request => request.Account = new() { AuthToken = "anything" }, Reason.InvalidLoginCredentials },
        {
            // The token of an account that has been deleted.
            request => request.Account = new() { Realm = AccountLoginRealm.Google, AuthToken = "the secret of ada", AlternateToken = "gone" },
            Reason.InvalidLoginCredentials
        },
        { request => request.ClearLoginCredentials(), Reason.InvalidLoginCredentials },
        { request => request.ClientVersion = 0, Reason.IncompatibleClient },
    };

    [Theory]
    [MemberData(nameof(Refusals))]
    public async Task An_invalid_login_is_refused_with_its_reason(Action<CreateSessionRequest> spoil, Reason reason)
    {
        using var test = new TestWorld();
        using var client = test.Connect();
        var request = TestClient.LoginRequest("");
        // The client is connected but not logged in, and the request is changed before it is sent,
        // so the Disconnect below answers this one request.
        spoil(request.CreateSessionRequest);

        Assert.Equal(reason, (await client.Ask(request, answer => answer.Disconnect)).Reason);
    }

    [Fact]
    public async Task An_external_account_opens_the_one_it_is_linked_to()
    {
        using var test = new TestWorld();
        // The login service of the test world accepts "the secret of" plus a name. The bare name
        // is refused, as the first link attempt below shows.
        AccountLogin As(string who) => new() { Realm = AccountLoginRealm.Google, AuthToken = $"the secret of {who}" };
        async Task<string> Link(TestClient client, AccountLogin login) => (await client.Ask(
            new() { LinkAccountRequest = new() { AccountLogin = login } }, answer => answer.LinkAccountResponse)).Result.ToString();

        using var guest = await test.Connect().Login();
        // These steps build on one another. The bare name links nothing, then ada is linked to the
        // guest, so repeating her gives SameAccountLinked. Ben is refused because the guest
        // already has an account, and another guest cannot take ada because she belongs to the
        // first.
        Assert.Equal("InvalidCredentials", await Link(guest, new() { Realm = AccountLoginRealm.Google, AuthToken = "ada" }));
        Assert.Equal("AccountLinked", await Link(guest, As("ada")));
        Assert.Equal("SameAccountLinked", await Link(guest, As("ada")));
        Assert.Equal("NoAccountLinked", await Link(guest, As("ben")));
        using var another = await test.Connect().Login();
        Assert.Equal("AccountAlreadyLinked", await Link(another, As("ada")));

        using var ada = await test.Connect().Login(As("ada"));
        using var ben = await test.Connect().Login(As("ben"));
        // Carries no AuthToken, just the token of the earlier login as AlternateToken, and must
        // still open the guest's account.
        using var withoutProof = await test.Connect().Login(new AccountLogin { AlternateToken = ada.Token });
        Assert.Equal(guest.Record.Id, ada.Record.Id);
        Assert.Equal(guest.Record.Id, withoutProof.Record.Id);
        // Ben's link was refused, so his login must open an account of its own and not either
        // guest's.
        Assert.DoesNotContain(ben.Record.Id, new[] { guest.Record.Id, another.Record.Id });
    }

    [Fact]
    public async Task A_second_client_takes_over_and_the_first_is_disconnected()
    {
        using var test = new TestWorld();
        using var first = await test.Connect().Login();
        using var second = await test.Connect().Login(first.Token);

        Assert.Equal(Reason.LoggedInElsewhere, (await first.Next(answer => answer.Disconnect)).Reason);
        // Uses Send and not Ask because no answer is awaited: the connection has lost the player,
        // and the new name must not reach the profile.
        await first.Send(new() { UpdateNickName = new() { NickName = "Ghost" } });
        // Closing the replaced connection must not mark the player offline while the second is
        // still there. The using declaration disposes this client again at the end, so Dispose has
        // to bear a second call.
        first.Dispose();

        var ask = new FromClient { PlayerInfoRequest = new() { SubjectId = second.Record.Id } };
        var card = await second.Ask(ask, answer => answer.PlayerInfoResponse?.Success.UserInfo.Profile.Fields);
        Assert.NotEqual("Ghost", card["display_name"].StringValue);
        Assert.Equal("online", await Status(second, second.Record.Id));
    }

    [Fact]
    public async Task Teammates_are_notified_of_logins_and_logouts()
    {
        using var test = new TestWorld();
        using var stays = await test.Connect().Login();
        // Has no using because the logout is a step of the test. Record and Token are still read
        // after Dispose.
        var comes = await test.Connect().Login();
        // Joining the same club comes first, since the news awaited below are team events.
        await comes.Ask(new() { JoinTeamRequest = new() { TeamId = stays.Team } }, answer => answer.TeamResponse);

        comes.Dispose();
        Assert.Equal(comes.Record.Id, await stays.Next(news => news.TeamEvent?.PlayerOfflineUpdate?.UserId));
        // For a player who is offline the status is a time as text, not a word. The literal holds
        // as long as the test does not advance the clock before this line.
        Assert.Equal("2026-03-14T18:00:00Z", await Status(stays, comes.Record.Id));

        using var again = await test.Connect().Login(comes.Token);
        Assert.Equal(comes.Record.Id, await stays.Next(news => news.TeamEvent?.PlayerOnlineUpdate?.UserId));
        Assert.Equal("online", await Status(stays, comes.Record.Id));
        Assert.Equal("", await Status(stays, "nobody"));
    }

    /// <summary>
    /// The conditional access gives null for messages of another kind. The indexer throws if the id
    /// is missing, so the server must return an entry even for an unknown player, for whom the test
    /// expects an empty text.
    /// </summary>
    static Task<string> Status(TestClient client, string id) =>
        client.Ask(new() { UsersOnlineRequest = new() { Users = { id } } }, answer => answer.UsersOnlineResponse?.OnlineStatus[id]);

    /// <summary>
    /// The refused names are wholly invisible, hide a character inside a readable word, or reverse
    /// the text: U+202E before "nimda" displays as "admin". The valid ones show that combining
    /// marks in Arabic are allowed, and so is the zero-width joiner U+200D between two emoji,
    /// though it is refused inside "admin".
    /// </summary>
    [Theory]
    [InlineData("\u200B", false)]
    [InlineData("\u3164\u200D", false)]
    [InlineData("ad\u200Bmin", false)]
    [InlineData("Ad\u200Dmin\uFE0F", false)]
    [InlineData("\u202Enimda", false)]
    [InlineData("admin\u2065", false)]
    [InlineData("مُحَمَّد", true)]
    [InlineData("👩\u200D🚀", true)]
    public void Names_must_show_something_and_hide_nothing(string name, bool isValid) => Assert.Equal(isValid, Gridora.Server.Names.IsForPlayer(name));
}
