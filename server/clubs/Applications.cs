/*
 * Keeps players' requests to join closed clubs, from filing to decision, withdrawal or expiry.
 * File answers the player and calls Open, which stores one Application per club and player and
 * puts it in the inboxes of the human captains. A captain's Decide changes the status and tells
 * the applicant, but adds no member. The record stays after the decision: it is what IsAccepted
 * reads and what makes File turn down a refused player. Expiry takes effect only when Tick runs,
 * since the other methods do not compare Expires with the clock.
 */
using Varnu.NotificationHub;
using Varnu.Teams;
using Failure = Varnu.Teams.Failure;
using Status = Varnu.Teams.JoinRequestStatusResponse.Types.Status;
using Verdict = Varnu.NotificationHub.JoinRequest.Types.Status;

namespace Gridora.Server;

/// <summary>A player's request to join a closed club.</summary>
[StoredAs("Application")]
sealed class Application : Record
{
    public required string ClubId { get; init; }
    public required string PlayerId { get; init; }
    /// <summary>
    /// Set once, when the record is created. Applying again does not extend it.
    /// </summary>
    public required DateTimeOffset Expires { get; init; }
    public Status Status { get; set; } = Status.Requested;

    public bool IsPending => Status == Status.Requested;

    public bool IsAccepted => Status == Status.Accepted;
}

/// <summary>Join requests for closed clubs, and the captains' decisions.</summary>
static class Applications
{
    static readonly TimeSpan lifetime = TimeSpan.FromDays(1);

    /// <summary>Notifies the captains. After a refusal the player cannot apply again until the application expires.</summary>
    public static void File(Caller caller, Club club)
    {
        var (world, player) = (caller.World, caller.Player);
        // A refused record blocks the player for as long as it is stored, so whatever deletes it
        // also lifts the block.
        if (Find(world, player, club.Id) is { Status: Status.Refused })
        {
            Clubs.Refuse(caller, Failure.Types.Reason.NotPermitted, club.Id);
            return;
        }

        // Replied before Open, so that anything its event sets off reaches the player after this
        // answer.
        caller.Reply(new() { TeamResponse = new() { Return = new() { Text = Return.Types.Text.JoinRequestPending } } });
        Open(world, player, club);
    }

    /// <summary>
    /// Makes no check for a refusal; File does that. An existing application is reused as it is, so
    /// one opened at 10:00 and again at 18:00 still expires at 10:00 the next day, but captains are
    /// notified and the event is raised both times.
    /// </summary>
    public static Application Open(World world, Player player, Club club)
    {
        var application = Find(world, player, club.Id) ?? world.Records.Add(new Application
        {
            Id = IdOf(player, club.Id),
            ClubId = club.Id,
            PlayerId = player.Id,
            Expires = world.Now + lifetime,
        });
        foreach (var captain in club.Captains.Select(world.Records.Get<Player>))
            if (!captain.IsBot)
                Inbox.Put(world, captain, player, ToNotification(application, Verdict.Requested));
        // Raised even if the captains are all bots and no inbox received anything.
        world.Raise(new ApplicationFiled(application));
        return application;
    }

    /// <summary>
    /// False for a missing, pending or refused application alike.
    /// </summary>
    public static bool IsAccepted(World world, Player player, Club club) => Find(world, player, club.Id) is { IsAccepted: true };

    /// <summary>Gives a new captain the applications that are waiting for an answer.</summary>
    public static void ShowPending(World world, Club club, Player captain)
    {
        if (captain.IsBot)
            return;
        foreach (var application in Pending(world, club))
            Inbox.Put(world, captain, world.Records.Get<Player>(application.PlayerId), ToNotification(application, Verdict.Requested));
    }

    /// <summary>Takes them from a former captain, who can no longer answer them.</summary>
    public static void HidePending(World world, Club club, Player formerCaptain)
    {
        // Needed when a captain steps down, because later clean-ups go through the club's current
        // captains only and would miss this inbox. The applications themselves stay open for the
        // others.
        foreach (var application in Pending(world, club))
            Inbox.WithdrawJoinRequest(world, formerCaptain, application.Id);
    }

    /// <summary>Always replies: the client shows no club list until it has the answer.</summary>
    public static void Answer(Caller caller, string clubId) => caller.Reply(ToStatus(clubId, Find(caller.World, caller.Player, clubId)));

    /// <summary>The player withdraws the application, or dismisses its result.</summary>
    public static void Cancel(Caller caller, JoinRequestCancel request)
    {
        // The id comes from the client, so an unknown one or another player's application is
        // ignored without a reply.
        if (caller.World.Records.Find<Application>(request.RequestId) is not { } application || application.PlayerId != caller.Player.Id)
            return;

        // Dismissing a refusal clears only the inbox entry; deleting the record would let the
        // player apply again at once. A pending or accepted application is deleted, and with it
        // the right to join.
        if (application.Status == Status.Refused)
            Inbox.Remove(caller.Player, application.Id);
        else
            Withdraw(caller.World, application);
        // Looked up afresh, so the client gets NotApplied after a withdrawal and Refused after a
        // dismissal.
        Answer(caller, application.ClubId);
    }

    /// <summary>A captain accepts or refuses an application.</summary>
    public static void Decide(Caller caller, JoinRequestResponse request)
    {
        var (world, captain) = (caller.World, caller.Player);
        // Only the first answer counts: once a captain has decided, the status is no longer
        // Requested and a second captain's answer is ignored. Any answer other than Accepted
        // refuses.
        if (world.Records.Find<Application>(request.RequestId) is { Status: Status.Requested } application
            && world.Records.Get<Club>(application.ClubId).Captains.Contains(captain.Id))
            Decide(world, application, captain, request.Type == JoinRequestResponse.Types.Status.Accepted);
    }

    public static void Withdraw(World world, Player player, Club club)
    {
        if (Find(world, player, club.Id) is { } application)
            Withdraw(world, application);
    }

    public static void WithdrawAll(World world, Player player)
    {
        // Includes refused applications, so their block ends too. Where returns a finished list,
        // which allows removing records inside the loop.
        foreach (var application in world.Records.Where<Application>(application => application.PlayerId == player.Id))
            Withdraw(world, application);
    }

    /// <summary>Removes expired applications, and those that a wrong clock would let last far too long.</summary>
    public static void Tick(World world)
    {
        // A new application has one day left, and the limit is two. If the clock is set back three
        // days, it would have four days left and is removed; set back 12 hours, it has 36 hours
        // left and stays.
        bool IsOver(Application application) => application.Expires < world.Now || application.Expires > world.Now + 2 * lifetime;
        foreach (var application in world.Records.Where<Application>(IsOver))
            Withdraw(world, application);
    }

    public static void Decide(World world, Application application, Player captain, bool accepted)
    {
        RemoveFromCaptainInboxes(world, application);
        // Must precede ToStatus and the event below, which both hand on the application with its
        // new status.
        application.Status = accepted ? Status.Accepted : Status.Refused;
        var notification = ToNotification(application, accepted ? Verdict.Accepted : Verdict.Refused);
        Inbox.Put(world, world.Records.Get<Player>(application.PlayerId), captain, notification);
        // Changes the button in the applicant's list of clubs.
        world.Send(application.PlayerId, ToStatus(application.ClubId, application));
        world.Raise(new ApplicationDecided(application));
    }

    /// <summary>
    /// Deletes the application in any state and clears it from both sides' inboxes. It raises no
    /// event and sends no status; Cancel does the latter itself.
    /// </summary>
    static void Withdraw(World world, Application application)
    {
        RemoveFromCaptainInboxes(world, application);
        Inbox.WithdrawJoinRequest(world, world.Records.Get<Player>(application.PlayerId), application.Id);
        world.Records.Remove<Application>(application.Id);
    }

    static void RemoveFromCaptainInboxes(World world, Application application)
    {
        foreach (var captain in world.Records.Get<Club>(application.ClubId).Captains)
            Inbox.WithdrawJoinRequest(world, world.Records.Get<Player>(captain), application.Id);
    }

    static List<Application> Pending(World world, Club club) =>
        world.Records.Where<Application>(application => application.ClubId == club.Id && application.IsPending);

    static Application? Find(World world, Player player, string clubId) => world.Records.Find<Application>(IdOf(player, clubId));

    /// <summary>
    /// The fixed form, such as "c7-p3" for club c7 and player p3, limits a player to one
    /// application per club and lets Find work without a search. Stored records would not be found
    /// under a different form.
    /// </summary>
    static string IdOf(Player player, string clubId) => $"{clubId}-{player.Id}";

    /// <summary>
    /// Without an application the client gets an empty request id and NotApplied.
    /// </summary>
    static FromServer ToStatus(string clubId, Application? application) => new()
    {
        JoinRequestStatusResponse = new() { TeamId = clubId, RequestId = application?.Id ?? "", Type = application?.Status ?? Status.NotApplied },
    };

    /// <summary>
    /// The application's id doubles as the notification's id, which is how inbox entries are found
    /// again for removal. DurationSecs is the full lifetime, 86400 seconds, not the time left;
    /// ExpiresOn gives the end.
    /// </summary>
    static Notification ToNotification(Application application, Verdict status) => new()
    {
        NotificationId = application.Id,
        JoinRequest = new()
        {
            RequestId = application.Id,
            RequesterId = application.PlayerId,
            TeamId = application.ClubId,
            Status = status,
            ExpiresOn = application.Expires.ToWire(),
            DurationSecs = (uint)lifetime.TotalSeconds,
        },
    };
}
