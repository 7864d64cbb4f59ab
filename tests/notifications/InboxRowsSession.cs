/*
 * Plays through the rows of the inbox page by clicking in the client and changing the server's
 * records between clicks. The steps build on one another: the entries sent at the start are used
 * up one by one, and the club taken from the player's record is put back before the invitations
 * are handled. VisitProfile is shared by the gift and the invitation, and leaves no popup open for
 * the next click.
 */
using Gridora.Engine;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Server;
using Gridora.Teams;
using Gridora.Tests.Session;
using Gridora.Ui;
using Account = Gridora.Server.Player;

namespace Gridora.Tests.Notifications;

/// <summary>A player opens senders' profiles, gets back a gift that the server refuses, declines a club, and sees a refusal expire.</summary>
public sealed class InboxRowsSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        game.Click("UIFooter/notifications");
        game.WaitFor<UINotificationsPage>();
        game.SendToInbox("yards", "invite", "invite", "refused");
        // The entries have just been sent, so the game has to run until their age is shown in
        // minutes.
        game.PassUntil(() => game.Shows("timestamp_minutes"), atMost: 75);
        VisitProfile(game, "playerNameButton", UINotificationsTab.GetCurrentTabNotifications().OfType<NotificationGiftData>().Single());

        // For the server the player now has no match that could take the yards.
        var club = PlayerData.UserInfo.TeamId;
        game.OnServer(world => world.Records.Get<Account>(game.PlayerId).ClubId = null);
        game.Click("collect_label");
        game.Pass(0.5f);
        Assert.Contains(Prefabs.Instance!.AllObjects, effect => effect.Active && effect.Get<ClipPlayer>()!.IsPlaying);
        game.SaveNumberedPicture("yards-rush");
        // The refused gift must be collectable again, not lost.
        Assert.True(game.CanClick("collect_label"));
        game.OnServer(world => world.Records.Get<Account>(game.PlayerId).ClubId = club);

        game.Click("menu_notifications_invites");
        // Two invitations were sent, yet Single holds because they share one entry.
        VisitProfile(game, "invitePlayerPic", UIInvitesTab.GetNotifications().OfType<NotificationInviteData>().Single());
        game.Click("team_decline");
        game.WaitFor<UIRejectInviteConfirmationPopup>();
        game.Checkpoint("decline");
        game.Click("UIRejectInviteConfirmationPopup/confirmButton");
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
        Assert.False(game.Shows("team_decline"));
        // Declining has to close the invitation on the server too, not just hide the row.
        Assert.False(game.OnServer(world => Invites.HasOpenInvitation(world, world.Records.Get<Account>(game.PlayerId))));

        Assert.True(game.Shows("joinrequest_notification_rejected"));
        game.OnServer(world =>
        {
            var player = world.Records.Get<Account>(game.PlayerId);
            // One second in the past is enough to make the refusal expired without waiting for its
            // real end.
            player.Inbox.Single(entry => entry.JoinRequest != null).JoinRequest.ExpiresOn = world.Now.AddSeconds(-1).ToWire();
            Applications.WithdrawAll(world, player);
        });
        game.Pass(0.1f);
        Assert.True(game.Shows("menu_notifications_invitesempty"));
    }

    static void VisitProfile(GameHost game, string button, NotificationBaseData entry)
    {
        game.Click(button);
        game.WaitFor<UIProfilePopup>();
        // The popup can open before the profile has arrived, so the sender's name is awaited
        // separately.
        game.PassUntil(() => game.Shows($"UIProfilePopup/{entry.SenderName}"), atMost: 5);
        game.PressEscape();
        game.PassUntil(() => UIWrapper.CurrentPopup is null);
    }
}
