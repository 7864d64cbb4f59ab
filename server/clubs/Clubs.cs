using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Who belongs to which club.</summary>
static class Clubs
{
    /// <summary>A new player leads a club from the first day, as long as one in the lowest division has no person yet.</summary>
    public static void TakeIn(World world, Player player)
    {
        var club = world.Records.All<Club>()
            .Where(club => club.Members.Count < Club.MostMembers)
            .OrderByDescending(club => club.Division)
            .ThenBy(club => People(world, club))
            .ThenByDescending(club => Cups.Of(world, club).Entrants.Contains(club.Id))
            .ThenBy(club => Leagues.PlaceOf(world, club))
            .FirstOrDefault();
        // A world this full has no club left; the player then chooses or founds one.
        if (club == null) return;

        if (People(world, club) == 0) club.Captains = [player.Id];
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
        caller.Succeed(new() { Req = Success.Types.Req.JoinTeam, Team = club!.ToWire(world) });
    }

    static int People(World world, Club club) => club.Members.Count(id => !world.Records.Get<Player>(id).IsBot);

    static void Enter(World world, Player player, Club club)
    {
        club.Members.Add(player.Id);
        player.ClubId = club.Id;
        player.JoinedClub = world.Now;
        world.Tell(club, new() { JoinUpdate = new() { UserId = player.Id, TeamId = club.Id } });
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
