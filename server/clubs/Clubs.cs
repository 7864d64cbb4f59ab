using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Who belongs to which club.</summary>
static class Clubs
{
    /// <summary>A new player leads a club from the first day, as long as one in the lowest division has no person yet.</summary>
    public static void TakeIn(World world, Player player)
    {
        var clubs = world.Records.All<Club>().Select(club => (Club: club, People: club.Members.Count(id => !world.Records.Get<Player>(id).IsBot))).ToList();
        var (club, people) = clubs.Where(club => club.Club.Members.Count < Club.MostMembers)
            .OrderByDescending(club => club.Club.Division).ThenBy(club => club.People)
            .ThenByDescending(club => Cups.Of(world, club.Club).Entrants.Contains(club.Club.Id)).ThenBy(club => Leagues.PlaceOf(world, club.Club))
            .FirstOrDefault();
        // A world this full has no club left; the player then chooses or founds one.
        if (club == null) return;

        if (people == 0) club.Captains = [player.Id];
        Enter(world, player, club);
    }

    public static void Join(Caller caller, JoinTeamRequest request)
    {
        var (world, player) = (caller.World, caller.Player);
        var club = world.Records.Find<Club>(request.TeamId);
        Failure.Types.Reason? refusal =
            club == null ? Failure.Types.Reason.TeamNotFound
            : club.Id == player.ClubId ? Failure.Types.Reason.TeamAlreadyJoined
            : club.Members.Count >= Club.MostMembers ? Failure.Types.Reason.TeamFull
            : !club.IsOpen || player.Level < club.MinLevel ? Failure.Types.Reason.NotPermitted
            : null;
        if (refusal != null)
        {
            caller.Reply(new() { TeamResponse = new() { Failure = new() { Reason = refusal.Value, TeamId = request.TeamId } } });
            return;
        }

        if (player.ClubId != null) Leave(world, player);
        Enter(world, player, club!);
        caller.Reply(new() { TeamResponse = new() { Success = new() { Req = Success.Types.Req.JoinTeam, Team = club!.ToWire(world) } } });
    }

    static void Enter(World world, Player player, Club club)
    {
        club.Members.Add(player.Id);
        player.ClubId = club.Id;
        player.JoinedClub = world.Now;
        world.Send(club, new() { TeamEvent = new() { JoinUpdate = new() { UserId = player.Id, TeamId = club.Id } } });
    }

    static void Leave(World world, Player player)
    {
        var club = world.Records.Get<Club>(player.ClubId!);
        club.Members.Remove(player.Id);
        club.Captains.Remove(player.Id);
        if (club.Captains.Count == 0 && club.Members.Count > 0) club.Captains.Add(club.Members[0]);
        player.ClubId = null;
    }
}
