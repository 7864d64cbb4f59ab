/*
 * Plays club scenarios against an in-process TestWorld: joining, applying to closed clubs,
 * approving, kicking, succession, editing, founding and inviting. A test logs in one or more
 * TestClients, sends protobuf requests, and compares the replies and the messages pushed to other
 * players. Ask sends a request and waits for a message that its selector turns into something
 * other than null; Next waits in the same way without sending. The static helpers at the end wrap
 * the requests that several tests share, and Describe sorts clubs into the kinds that the first
 * test names. Each test builds its own world, so no state passes between them.
 */
using Gridora.Server;
using Varnu.NotificationHub;
using Varnu.Teams;
using Failure = Varnu.Teams.Failure;
using Req = Varnu.Teams.Success.Types.Req;
using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;

namespace Gridora.Tests.Server;

public class ClubTests
{
    [Theory]
    [InlineData("open", "JoinTeam")]
    [InlineData("closed", "Return")]
    [InlineData("full", "TeamFull")]
    [InlineData("for the skilled", "NotPermitted")]
    [InlineData("own", "TeamAlreadyJoined")]
    [InlineData("made up", "TeamNotFound")]
    public async Task Each_club_has_its_own_answer_to_newcomers(string kind, string outcome)
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        // Describe never returns "own" or "made up", so found is null for those two cases and the
        // next statement supplies the id instead.
        var found = Joinable(test, client).FirstOrDefault(club => kind == Describe(club));

        // The own club is taken from the client. With no club found, an id of forty x's is sent,
        // which gives "TeamNotFound" for "made up". A regular kind that is absent from the list
        // would take the same path and fail its case.
        var answer = await Join(client, kind == "own" ? client.Team : found?.Id ?? new string('x', 40));

        // The outcome is the first of three names that exists: the request named in a success, the
        // reason of a failure, or the response case itself. A closed club sets neither success nor
        // failure, so its outcome is "Return".
        Assert.Equal(outcome, answer.Success?.Req.ToString() ?? answer.Failure?.Reason.ToString() ?? answer.ResponseCase.ToString());
    }

    [Fact]
    public async Task A_closed_club_decides_after_a_while_and_keeps_its_decision()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var clubs = Joinable(test, client).Where(club => Describe(club) == "closed").ToList();
        foreach (var club in clubs)
            await Join(client, club.Id);
        // Applying leaves the request undecided; nothing is answered until the clock moves on
        // below.
        Assert.Equal(Status.Requested, (await StatusOf(client, clubs[0].Id)).Type);

        // The request id comes from a status query. Cancelling this one application, before time
        // passes, is what lets the test check that a withdrawn request gets no answer later.
        var cancelled = new FromClient { JoinRequestCancelRequest = new() { RequestId = (await StatusOf(client, clubs[0].Id)).RequestId } };
        Assert.Equal(Status.NotApplied, (await client.Ask(cancelled, answer => answer.JoinRequestStatusResponse)).Type);

        // Long enough for every captain to have been online.
        test.Advance(TimeSpan.FromMinutes(11));
        var answers = (await client.Ask(new() { NotificationRequest = new() }, answer => answer.NotificationResponse)).Notifications;
        // Every club except the cancelled first one has answered exactly once. Both sides are
        // sorted, so the order of the answers does not matter, but a missing or repeated one does.
        Assert.Equal(clubs.Skip(1).Select(club => club.Id).Order(), answers.Select(answer => answer.JoinRequest.TeamId).Order());
        // First throws when nobody accepted, so the test needs at least one willing captain among
        // the closed clubs.
        var outcome = answers.First(answer => answer.JoinRequest.Status == JoinRequest.Types.Status.Accepted);
        // An accepted application is taken up like an invitation, by the id of its notification.
        // Two successes are then read in turn: one that names the request and one that carries the
        // club with its new member.
        await client.Send(new() { InviteResponse = new() { NotificationId = outcome.NotificationId } });
        Assert.Equal(Req.AcceptInvite, (await client.Next(answer => answer.TeamResponse?.Success)).Req);
        Assert.Contains(client.Record.Id, (await client.Next(answer => answer.TeamResponse?.Success?.Team)).Players);
    }

    [Fact]
    public async Task A_captain_decides_who_may_join_and_who_has_to_go()
    {
        using var test = new TestWorld();
        using var captain = await test.Connect().Login();
        // Waiting for the update makes sure that the club is closed before the player asks. In an
        // open club the player would become a member at once and there would be nothing to
        // approve.
        await captain.Ask(new() { UpdateTeamRequest = new() { Data = { new UpdateTeamData { IsOpen = false } } } }, Update);
        using var player = await test.Connect().Login();
        Assert.Equal(TeamResponse.ResponseOneofCase.Return, (await Join(player, captain.Team)).ResponseCase);

        var wish = (await captain.Ask(new() { NotificationRequest = new() }, answer => answer.NotificationResponse)).Notifications.Single();
        // The same approval is sent first by the applicant and then by the captain. The status
        // query after the first one still says Requested, so applicants cannot approve themselves.
        var yes = new FromClient { JoinRequestResponseRequest = new() { RequestId = wish.JoinRequest.RequestId } };
        await player.Send(yes);
        Assert.Equal(Status.Requested, (await StatusOf(player, captain.Team)).Type);
        await captain.Send(yes);
        Assert.Equal(JoinRequest.Types.Status.Accepted, (await player.Next(message => message.Notification)).JoinRequest.Status);
        // Approval alone does not make the player a member. The player has to ask again, and this
        // time the closed club answers with a success.
        Assert.Equal(Req.JoinTeam, (await Join(player, captain.Team)).Success.Req);

        // One message serves two attempts: the member tries to kick the captain, then the id is
        // swapped and the captain kicks the member. The update that follows still lists the
        // captain but not the player, so just the second kick worked.
        var kick = new FromClient { KickPlayerRequest = new() { PlayerId = captain.Record.Id } };
        await player.Send(kick);
        kick.KickPlayerRequest.PlayerId = player.Record.Id;
        await captain.Send(kick);
        var told = await player.Next(Update);
        Assert.Contains(captain.Record.Id, told.Team.Players);
        Assert.DoesNotContain(player.Record.Id, told.Team.Players);
        // A new login with the same token reads the profile afresh: the club has moved from
        // "team_id" to "kick_team_id".
        using var again = await test.Connect().Login(player.Token);
        Assert.Equal(captain.Team, again.Record.Profile.Fields["kick_team_id"].StringValue);
        Assert.DoesNotContain("team_id", again.Record.Profile.Fields.Keys);
    }

    [Fact]
    public async Task Pending_applications_pass_to_the_next_captain()
    {
        using var test = new TestWorld();
        using var captain = await test.Connect().Login();
        using var successor = await test.Connect().Login();
        using var applicant = await test.Connect().Login();
        // The order of these three steps matters. The successor joins while the club is open and
        // is a member at once; the applicant comes after it has closed and so leaves a pending
        // request.
        await Join(successor, captain.Team);
        await captain.Ask(new() { UpdateTeamRequest = new() { Data = { new UpdateTeamData { IsOpen = false } } } }, Update);
        await Join(applicant, captain.Team);
        // Counts the join requests alone, because a player's list may hold other notifications
        // too.
        async Task<int> Requests(TestClient client) =>
            (await client.Ask(new() { NotificationRequest = new() }, answer => answer.NotificationResponse)).Notifications.Count(entry => entry.JoinRequest != null);
        Assert.Equal((1, 0), (await Requests(captain), await Requests(successor)));
        // The id is fetched once and used before and after the change of captain. The first
        // approval has no effect and the second one does, so the pending request itself is handed
        // on under the same id.
        var accept = new FromClient { JoinRequestResponseRequest = new() { RequestId = (await StatusOf(applicant, captain.Team)).RequestId } };
        await successor.Send(accept);
        await successor.ReceiveAll();
        Assert.Equal(Status.Requested, (await StatusOf(applicant, captain.Team)).Type);

        await captain.Send(new() { ResignTeamRequest = new() });
        var change = await successor.Next(Update);
        Assert.Equal((TeamUpdate.Types.Context.ChangeRole, successor.Record.Id), (change.Context, change.SubjectId));
        Assert.Equal((ChangePlayerRole.Player, ChangePlayerRole.Captain), (change.OldRole, change.NewRole));
        Assert.Equal([successor.Record.Id], change.Team.Owners);
        // The counts have swapped from (1, 0) to (0, 1): the old captain no longer sees the
        // application.
        Assert.Equal((0, 1), (await Requests(captain), await Requests(successor)));
        await successor.Send(accept);
        await successor.ReceiveAll();
        Assert.Equal(Status.Accepted, (await StatusOf(applicant, captain.Team)).Type);
    }

    [Fact]
    public async Task An_edit_with_a_refused_name_changes_nothing()
    {
        using var test = new TestWorld();
        using var captain = await test.Connect().Login();
        // The refused name comes first and is followed by three changes that differ from the
        // club's present state. If the server merely skipped the bad entry, the description, logo
        // or openness would give it away.
        UpdateTeamData[] changes = [new() { Name = "gridora" }, new() { Description = "New" }, new() { Logo = new() { Bg = 9 } }, new() { IsOpen = false }];
        var before = await captain.Club();

        var update = await captain.Ask(new() { UpdateTeamRequest = new() { Data = { changes } } }, Update);
        // An update is sent even so, and it carries the old values.
        Assert.Equal((before.Name, before.Description, before.Logo, true), (update.Team.Name, update.Team.Description, update.Team.Logo, update.Team.IsOpen));
    }

    [Fact]
    public async Task A_new_club_costs_gold_and_plays_at_once()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        var request = new FromClient { CreateTeamRequest = new() { Name = "gridora", Logo = new() { Bg = 7 }, IsOpen = true } };
        // Sends whatever the captured request holds at the time of the call, so changing the name
        // between calls gives a new attempt.
        async Task<string> Refusal() => (await client.Ask(request, answer => answer.TeamResponse?.Failure)).Reason.ToString();

        Assert.Equal("TeamNameNotPermitted", await Refusal());
        // The name of an existing club is refused for the same reason as "gridora".
        request.CreateTeamRequest.Name = (await client.Club()).Name;
        Assert.Equal("TeamNameNotPermitted", await Refusal());
        request.CreateTeamRequest.Name = "Night Owls";
        await client.Send(request);
        // The price takes the whole balance: a single product changes and ends at 0.
        Assert.Equal(0ul, (await client.Next(answer => answer.WalletUpdates)).Updates.Single().FinalAmount);
        var success = await client.Next(answer => answer.TeamResponse?.Success);
        Assert.Equal((Req.CreateTeam, "Night Owls", 7u), (success.Req, success.Team.Name, success.Team.Logo.Bg));
        Assert.Equal([client.Record.Id], success.Team.Owners);
        // Read straight from the world rather than over the connection. The new club must already
        // have a row in the ranks of one of its leagues.
        var leagues = test.World.Do(() => LeagueMessages.Competitions(test.World, success.Team.Id, success.Team.Leagues.Values)).Success.Leagues;
        Assert.Contains(leagues.Leagues_.Values, league => league.Ranks.Any(row => row.Team.Name == "Night Owls"));

        // This name is new, so the refusal comes from the player's situation and not from the
        // name.
        request.CreateTeamRequest.Name = "Day Owls";
        Assert.Equal("NotEligible", await Refusal());
    }

    [Fact]
    public async Task An_invitation_opens_any_club_once()
    {
        using var test = new TestWorld();
        using var host = await test.Connect().Login();
        using var guest = await test.Connect().Login();
        // With the club closed, the guest's way in without an application is the invitation.
        await host.Ask(new() { UpdateTeamRequest = new() { Data = { new UpdateTeamData { IsOpen = false } } } }, Update);
        // The host asks, so this is the guest's status as the host sees it. It goes from Invitable
        // to AlreadyInvited, and to NotInvitable once the guest is a member.
        async Task<string> StatusOfGuest() => (await host.Ask(new() { PlayerInfoRequest = new() { SubjectId = guest.Record.Id } },
            answer => answer.PlayerInfoResponse?.Success)).PlayerData.InviteStatus.ToString();

        Assert.Equal("Invitable", await StatusOfGuest());
        await host.Ask(new() { InvitePlayerRequest = new() { PlayerId = guest.Record.Id } }, answer => answer.TeamResponse?.Success);
        Assert.Equal("AlreadyInvited", await StatusOfGuest());

        var invite = await guest.Next(message => message.Notification);
        // The club id sent here is no club's id, yet the guest lands in the host's club: the
        // notification decides, not what the client says.
        var accept = new FromClient { InviteResponse = new() { TeamId = "a claim", NotificationId = invite.NotificationId } };
        await guest.Send(accept);
        Assert.Equal(host.Team, (await guest.Next(answer => answer.TeamResponse?.Success?.Team)).Id);
        // The invitation is used up by the first acceptance, so repeating the identical message
        // finds no club.
        Assert.Equal(Failure.Types.Reason.TeamNotFound, (await guest.Ask(accept, answer => answer.TeamResponse?.Failure)).Reason);
        Assert.Equal("NotInvitable", await StatusOfGuest());
    }

    /// <summary>
    /// Gives null for any message that is not a club update, which makes a waiting Ask or Next pass
    /// over it.
    /// </summary>
    static TeamUpdate? Update(FromServer message) => message.TeamEvent?.TeamUpdate;

    static Task<TeamResponse> Join(TestClient client, string team) =>
        client.Ask(new() { JoinTeamRequest = new() { TeamId = team } }, answer => answer.TeamResponse);

    static Task<JoinRequestStatusResponse> StatusOf(TestClient client, string team) =>
        client.Ask(new() { JoinRequestStatusRequest = new() { TeamId = team } }, answer => answer.JoinRequestStatusResponse);

    /// <summary>
    /// Calls the server's own code inside a world transaction instead of sending a request, so it
    /// leaves no messages in the client's queue.
    /// </summary>
    static IList<Team> Joinable(TestWorld test, TestClient client) =>
        test.World.Do(() => ClubMessages.Joinable(test.World, client.Record.Id, 50, "")).Success.TeamsResponse.Values;

    /// <summary>
    /// The first match wins, so the order matters. An open club with 18 players and 4 rookies makes
    /// 22 and is "full", and a closed club with a minimum level of 5 is "for the skilled". "open"
    /// and "closed" are left for clubs with room and no level to reach.
    /// </summary>
    static string Describe(Team club) =>
        club.PlayersData.Count + club.RookiesData.Count == 22 ? "full" : club.MinLevel > 1 ? "for the skilled" : club.IsOpen ? "open" : "closed";
}
