using Varnu.NotificationHub;
using Varnu.Teams;
using Reason = Varnu.Teams.Failure.Types.Reason;
using InviteStatus = Varnu.Teams.Player.Types.InviteStatus;

namespace Gridora.Server;

/// <summary>Lets members ask others into their club. The world's own people are happy where they are.</summary>
static class Invites
{
    static readonly TimeSpan Lifetime = TimeSpan.FromDays(1);

    public static void Send(Caller caller, InvitePlayerRequest request)
    {
        var (world, host) = (caller.World, caller.Player);
        if (world.Records.Find<Player>(request.PlayerId) is not { } guest || StatusOf(world, host, guest) != InviteStatus.Invitable) return;

        Inbox.Put(world, guest, host, new()
        {
            NotificationId = IdOf(host),
            InviteNotification = new() { SenderId = host.Id, SenderTeamId = host.ClubId, ExpiresOn = (world.Now + Lifetime).ToWire() },
        });
        caller.Succeed(new() { Req = Success.Types.Req.InvitePlayer });
    }

    /// <summary>Whether somebody can be asked into the other's club.</summary>
    public static InviteStatus StatusOf(World world, Player host, Player guest) =>
        host.ClubId == null || guest.IsBot || guest.ClubId == host.ClubId ? InviteStatus.NotInvitable
        : IsOpen(world, Inbox.Find(guest, IdOf(host))) ? InviteStatus.AlreadyInvited
        : InviteStatus.Invitable;

    /// <summary>The answer to an invitation, or to a club that has accepted the player's own wish.</summary>
    public static void Answer(Caller caller, InviteResponse request)
    {
        var (world, player) = (caller.World, caller.Player);
        var news = Inbox.Find(player, request.NotificationId);
        if (request.Type == InviteResponse.Types.Type.Reject)
        {
            Inbox.Remove(player, request.NotificationId);
            caller.Succeed(new() { Req = Success.Types.Req.RejectInvite });
            return;
        }

        // The club stands in the invitation; what the request says of it is a claim.
        var club = world.Records.Find<Club>(IsOpen(world, news) ? news!.InviteNotification.SenderTeamId : AcceptedBy(news) ?? "");
        if (club == null) Clubs.Refuse(caller, Reason.TeamNotFound, request.TeamId);
        else if (Clubs.WhyNot(player, club) is { } reason) Clubs.Refuse(caller, reason, club.Id);
        else
        {
            Inbox.Remove(player, request.NotificationId);
            caller.Succeed(new() { Req = Success.Types.Req.AcceptInvite });
            Clubs.Move(caller, club, Success.Types.Req.JoinTeam);
        }
    }

    static bool IsOpen(World world, Notification? news) => news?.InviteNotification is { } invite && Times.FromWire(invite.ExpiresOn) > world.Now;

    static string? AcceptedBy(Notification? news) =>
        news?.JoinRequest is { Status: JoinRequest.Types.Status.Accepted } wish ? wish.TeamId : null;

    static string IdOf(Player host) => $"{host.ClubId}-{host.Id}";
}
