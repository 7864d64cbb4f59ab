/*
 * Sends invitations as notifications in the guest's inbox and handles the guest's answers. Send
 * checks StatusOf and passes to Deliver, which stores the notification under an id made from the
 * host and the host's club. Answer looks the notification up by its id, derives the club from it
 * and lets Clubs.Move do the joining. An invitation counts until it expires, which IsOpen decides
 * at the moment of each check.
 */
using Varnu.NotificationHub;
using Varnu.Teams;
using InviteStatus = Varnu.Teams.Player.Types.InviteStatus;
using Reason = Varnu.Teams.Failure.Types.Reason;

namespace Gridora.Server;

/// <summary>Lets members invite other players to their club.</summary>
static class Invites
{
    static readonly TimeSpan lifetime = TimeSpan.FromDays(1);

    public static void Send(Caller caller, InvitePlayerRequest request)
    {
        var (world, host) = (caller.World, caller.Player);
        // An unknown guest, one in the same club or one this host has already invited ends the
        // request without a reply.
        if (world.Records.Find<Player>(request.PlayerId) is not { } guest || StatusOf(world, host, guest) != InviteStatus.Invitable)
            return;

        caller.Succeed(new() { Req = Success.Types.Req.InvitePlayer });
        Deliver(world, host, guest);
    }

    /// <summary>
    /// Makes no check of its own, and the host must be in a club, because both the id and the
    /// invitation are built from host.ClubId.
    /// </summary>
    public static void Deliver(World world, Player host, Player guest)
    {
        Inbox.Put(world, guest, host, new()
        {
            NotificationId = IdOf(host),
            InviteNotification = new() { SenderId = host.Id, SenderTeamId = host.ClubId, ExpiresOn = (world.Now + lifetime).ToWire() },
        });
        world.Raise(new Invited(guest, IdOf(host)));
    }

    /// <summary>
    /// Expired invitations do not count, even while they are still in the inbox.
    /// </summary>
    public static bool HasOpenInvitation(World world, Player player) => player.Inbox.Any(notification => IsOpen(world, notification));

    /// <summary>Whether the host can invite the guest.</summary>
    public static InviteStatus StatusOf(World world, Player host, Player guest) =>
        host.ClubId == null || guest.ClubId == host.ClubId ? InviteStatus.NotInvitable
        : IsOpen(world, Inbox.Find(guest, IdOf(host))) ? InviteStatus.AlreadyInvited
        : InviteStatus.Invitable;

    /// <summary>Handles the response to an invitation, or to the player's own accepted application.</summary>
    public static void Answer(Caller caller, InviteResponse request)
    {
        var (world, player) = (caller.World, caller.Player);
        var notification = Inbox.Find(player, request.NotificationId);
        if (request.Type == InviteResponse.Types.Type.Reject)
        {
            // Rejecting succeeds even if the notification is no longer there.
            RemoveInvitations(player, notification?.InviteNotification?.SenderTeamId);
            caller.Succeed(new() { Req = Success.Types.Req.RejectInvite });
            return;
        }

        // Takes the club from the stored invitation; the id in the request is not trusted.
        var club = world.Records.Find<Club>(IsOpen(world, notification) ? notification!.InviteNotification.SenderTeamId : AcceptedBy(notification) ?? "");
        // An expired invitation ends up here too, since AcceptedBy returns null for it.
        if (club == null)
            Clubs.Refuse(caller, Reason.TeamNotFound, request.TeamId);
        else if (Clubs.WhyNot(world, player, club) is { } reason)
            Clubs.Refuse(caller, reason, club.Id);
        else
        {
            // Runs only after WhyNot has passed, so a player refused by a full club keeps the
            // invitation and can try again until it expires. Whether the club is open is not
            // checked: an invitation replaces the application, but not the level or a free place.
            RemoveInvitations(player, club.Id);
            caller.Succeed(new() { Req = Success.Types.Req.AcceptInvite });
            Clubs.Move(caller, club, Success.Types.Req.JoinTeam);
        }
    }

    /// <summary>The client shows all invitations of a club as one, so one answer settles them all.</summary>
    static void RemoveInvitations(Player player, string? clubId) =>
        player.Inbox.RemoveAll(notification => notification.InviteNotification is { } invite && invite.SenderTeamId == clubId);

    /// <summary>
    /// The expiry itself is already too late: an invitation sent at noon is closed at noon the next
    /// day.
    /// </summary>
    static bool IsOpen(World world, Notification? notification) => notification?.InviteNotification is { } invite && Times.FromWire(invite.ExpiresOn) > world.Now;

    static string? AcceptedBy(Notification? notification) =>
        notification?.JoinRequest is { Status: JoinRequest.Types.Status.Accepted } application ? application.TeamId : null;

    /// <summary>
    /// Host "p7" in club "c1" gives "c1-p7". AlreadyInvited therefore applies per host and club:
    /// another member can still invite the same guest, and so can this host after changing clubs.
    /// </summary>
    static string IdOf(Player host) => $"{host.ClubId}-{host.Id}";
}
