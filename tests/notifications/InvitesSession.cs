/*
 * Takes a captain through the invitations tab, from a login with waiting entries to the move into
 * another club. Entries come in two ways, with the list after the restart and live afterwards, and
 * the badge is expected to treat them alike. The script closes entries one by one, so the later
 * clicks on shared labels such as team_decline depend on the earlier rows being gone.
 */
using Gridora.Home;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Server;
using Gridora.Teams;
using Gridora.Tests.Session;
using Gridora.Tests.Teams;
using Gridora.Ui;

namespace Gridora.Tests.Notifications;

/// <summary>A captain answers an applicant, dismisses an approval, and joins a club that has sent two invitations, once it has room.</summary>
public sealed class InvitesSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        var home = PlayerData.UserInfo.TeamId;
        // The player must be a captain to be the one who answers the applicant.
        game.OnServer(world => world.Records.Get<Club>(home).Captains.Add(game.PlayerId));
        // These arrive before the restart, so they come with the list that is fetched at the login.
        game.SendToInbox("refused", "accepted");
        game.Pass(1);
        game.SendToInbox("invite", "invite");
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        game.SendToInbox("request");
        game.Click("UIFooter/notifications");
        game.Click("menu_notifications_invites");
        game.Checkpoint("invites");
        // Five entries were sent, but the two invitations from one club count as one.
        Assert.Equal("4", game.Text("menu_notifications_invites/Badge"));
        Assert.True(game.Shows("notification_double_invite"));

        game.Click("menu_view");
        game.Click("team_accept");
        game.Click("Close");
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        Assert.False(game.Shows("menu_view"));
        game.Click("notification_request_accepted/team_decline");
        // The answered applicant and the dismissed approval are gone, which leaves the refusal and
        // the invitation.
        Assert.Equal("2", game.Text("menu_notifications_invites/Badge"));

        game.Click("team_decline");
        game.WaitFor<UIRejectInviteConfirmationPopup>();
        // Leaving the popup with Escape must not decline. The Single below would throw if the
        // invitation were gone.
        game.PressEscape();
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        var invitation = UIInvitesTab.GetNotifications().OfType<NotificationInviteData>().Single();
        game.Click("menu_join");
        game.WaitFor<UIInvitePopup>();
        game.Checkpoint("confirm");
        // With the club full, the first confirmation has to fail with a message and leave the
        // popup open for a second try.
        ClubInterruptionsTest.FillUp(game, invitation.SenderTeamId);
        game.Click("UIInvitePopup/confirmButton");
        game.PassUntil(() => game.Shows("UIInvitePopup/join_failure_error_team_full"), atMost: 5);
        // Removing the last member makes the one free place that the second confirmation needs.
        game.OnServer(world => Clubs.Leave(world, world.Records.Get<Gridora.Server.Player>(world.Records.Get<Club>(invitation.SenderTeamId).Members[^1])));
        game.Click("UIInvitePopup/confirmButton");
        game.WaitFor<UIMainPage>();
        Assert.Equal(invitation.SenderTeamId, PlayerData.UserInfo.TeamId);
        // Joining must also settle the invitations on the server.
        Assert.False(game.OnServer(world => Invites.HasOpenInvitation(world, world.Records.Get<Gridora.Server.Player>(game.PlayerId))));
    }
}
