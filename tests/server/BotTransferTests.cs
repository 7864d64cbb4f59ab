/*
 * Checks how bots change clubs, by applying to a closed one or by following an invitation. Both
 * tests act through a logged-in human, let minutes pass for the bots to react and then compare the
 * club's members with those expected. InboxOf reads the notifications that have reached the human,
 * among them the applications to answer.
 */
using Gridora.Server;
using Varnu.NotificationHub;
using Varnu.Teams;

namespace Gridora.Tests.Server;

public class BotTransferTests
{
    static async Task<IList<Notification>> InboxOf(TestClient client) =>
        (await client.Ask(new() { NotificationRequest = new() }, answer => answer.NotificationResponse)).Notifications;

    [Fact]
    public async Task Bots_apply_to_a_closed_club_and_join_only_when_accepted()
    {
        using var test = new TestWorld(silence: TimeSpan.FromDays(1));
        using var captain = await test.Connect().Login();
        await captain.Ask(
            new() { UpdateTeamRequest = new() { Data = { new UpdateTeamData { IsOpen = false }, new UpdateTeamData { MinLevel = 20 } } } },
            answer => answer.TeamEvent?.TeamUpdate);
        test.World.Do(() =>
        {
            var club = test.World.Records.Get<Club>(captain.Team);
            // The nine free agents share one first name, so the two applicants with different
            // first names checked below cannot both come from them.
            for (var i = 0; i < 9; i++)
                Bots.CreateFreeAgent(test.World, club).Name = "Abel A.";
        });

        test.Advance(TimeSpan.FromMinutes(9));
        var requests = (await InboxOf(captain)).Select(notification => notification.JoinRequest).ToList();
        Assert.Equal(2, requests.Count);
        Assert.Equal(2, test.World.Do(() => requests.Select(request => Bots.FirstName(test.World.Records.Get<Gridora.Server.Player>(request.RequesterId))).Distinct().Count()));
        // One application is accepted and one refused, so the later member list shows both
        // outcomes.
        await captain.Send(new() { JoinRequestResponseRequest = new() { RequestId = requests[0].RequestId, Type = JoinRequestResponse.Types.Status.Accepted } });
        await captain.Send(new() { JoinRequestResponseRequest = new() { RequestId = requests[1].RequestId, Type = JoinRequestResponse.Types.Status.Refused } });
        await captain.ReceiveAll();
        test.Advance(TimeSpan.FromMinutes(21));

        var members = (await captain.Club()).Players;
        Assert.Contains(requests[0].RequesterId, members);
        Assert.DoesNotContain(requests[1].RequesterId, members);
        Assert.Single(await InboxOf(captain), notification => notification.InviteNotification != null);
    }

    [Fact]
    public async Task Invited_bots_move_but_leave_their_club_its_captain_and_a_squad()
    {
        using var test = new TestWorld(silence: TimeSpan.FromDays(1));
        using var host = await test.Connect().Login();
        // The wire form is taken before the invitations, so its player list can be compared with
        // the host's club afterwards.
        var club = test.World.Do(() => test.World.Records.Where<Club>(club => club is { Division: 1, Members.Count: Bots.SquadSize })[0].ToWire(test.World));

        foreach (var bot in club.Players)
            await host.Ask(new() { InvitePlayerRequest = new() { PlayerId = bot } }, answer => answer.TeamResponse?.Success);
        test.Advance(TimeSpan.FromMinutes(11));

        var moved = (await host.Club()).Players.Intersect(club.Players).ToList();
        // Everyone was invited, yet only two move: the club had just Bots.SquadSize members, and
        // its captain, Owners[0], is not among those two.
        Assert.Equal(2, moved.Count);
        Assert.DoesNotContain(club.Owners[0], moved);
    }
}
