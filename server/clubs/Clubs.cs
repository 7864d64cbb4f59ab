using Varnu.Teams;
using Reason = Varnu.Teams.Failure.Types.Reason;

namespace Gridora.Server;

/// <summary>Club membership: joining and leaving.</summary>
static class Clubs
{
    public static int MaxMembers(World world) => world.Content.General.Int("teamMaxCapacity", 22);

    /// <summary>Puts a new player into an open club, lowest division first, as its captain if it has no human member yet.</summary>
    public static void AssignFirstClub(World world, Player player)
    {
        var club = world.Records.All<Club>()
            .Where(club => club.IsOpen && WhyNot(world, player, club) == null)
            .OrderByDescending(club => club.Division)
            .ThenBy(club => HumanCount(world, club))
            .ThenByDescending(club => Cups.Of(world, club).Entrants.Contains(club.Id))
            .ThenBy(club => Leagues.PlaceOf(world, club))
            .FirstOrDefault();
        // Every open club is full; the player has to pick or create one.
        if (club == null)
            return;

        if (HumanCount(world, club) == 0)
            club.Captains = [player.Id];
        Enter(world, player, club);
        Announce(world, player, club);
    }

    /// <summary>An open club admits the player at once; a closed one needs an application.</summary>
    public static void Join(Caller caller, JoinTeamRequest request)
    {
        var club = caller.World.Records.Find<Club>(request.TeamId);
        if (club == null)
            Refuse(caller, Reason.TeamNotFound, request.TeamId);
        else if (WhyNot(caller.World, caller.Player, club) is { } reason)
            Refuse(caller, reason, club.Id);
        else if (club.IsOpen || Applications.IsAccepted(caller.World, caller.Player, club))
            Move(caller, club, Success.Types.Req.JoinTeam);
        else
            Applications.File(caller, club);
    }

    /// <summary>Why the player cannot join, whether the club is open or closed; null if nothing prevents it.</summary>
    public static Reason? WhyNot(World world, Player player, Club club) =>
        club.Id == player.ClubId ? Reason.TeamAlreadyJoined
        : club.Members.Count >= MaxMembers(world) ? Reason.TeamFull
        : player.Level < club.MinLevel ? Reason.NotPermitted
        : null;

    /// <summary>Moves the player from the old club to this one, replies to the request and notifies both clubs.</summary>
    public static void Move(Caller caller, Club club, Success.Types.Req request)
    {
        var (world, player) = (caller.World, caller.Player);
        Quit(world, player);
        Enter(world, player, club);
        Applications.Withdraw(world, player, club);
        // The client must know its club before it receives the club's events.
        caller.Succeed(new() { Req = request, Team = club.ToWire(world) });
        Announce(world, player, club);
    }

    public static void Resign(Caller caller)
    {
        Quit(caller.World, caller.Player);
        caller.Succeed(new() { Req = Success.Types.Req.ResignTeam });
    }

    /// <summary>Removes a member. The caller has to notify the club.</summary>
    public static void Leave(World world, Player player)
    {
        var club = world.Records.Get<Club>(player.ClubId!);
        player.ClubId = null;
        club.Members.Remove(player.Id);
        if (club.Captains.Remove(player.Id))
            Applications.HidePending(world, club, player);
        club.Moderators.Remove(player.Id);
        // An empty club still has matches to play, so it gets new bots.
        if (club.Members.Count == 0)
            Bots.Populate(world, club);
        if (club.Captains.Count == 0)
        {
            var successor = club.Members.Select(world.Records.Get<Player>).OrderBy(member => member.IsBot).First();
            Moderation.SetRole(world, club, successor, ChangePlayerRole.Captain, requester: player);
        }
        world.Raise(new ClubLeft(player, club));
    }

    public static void Refuse(Caller caller, Reason reason, string clubId = "") =>
        caller.Reply(new() { TeamResponse = new() { Failure = new() { Reason = reason, TeamId = clubId } } });

    public static int HumanCount(World world, Club club) => club.Members.Count(id => !world.Records.Get<Player>(id).IsBot);

    static void Enter(World world, Player player, Club club)
    {
        // Before the player is a member, so that finished plays arrive with the match list and not as live updates.
        Matches.CatchUp(world, club.Id);
        club.Members.Add(player.Id);
        player.ClubId = club.Id;
        player.KickedFrom = null;
        player.JoinedClub = world.Now;
    }

    static void Announce(World world, Player player, Club club)
    {
        world.SendTeamEvent(club, new() { JoinUpdate = new() { UserId = player.Id, TeamId = club.Id } });
        Notices.Post(world, club, new() { Join = new() { PlayerId = player.Id } });
        world.Raise(new ClubJoined(player, club));
    }

    public static void Quit(World world, Player player)
    {
        if (player.ClubId is not { } id)
            return;
        Leave(world, player);
        Notices.Post(world, world.Records.Get<Club>(id), new() { Resign = new() { PlayerId = player.Id } });
    }
}
