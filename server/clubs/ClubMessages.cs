using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Converts clubs to protocol messages and answers club queries.</summary>
static class ClubMessages
{
    public const int AcademySize = 2;

    /// <summary>Clients show every other member with a higher level.</summary>
    public const uint LastAcademyLevel = 3;

    public static Team ToWire(this Club club, World world)
    {
        var members = club.Members.ConvertAll(world.Records.Get<Player>);
        // The academy holds the club's least experienced bots. Clients show no captain's badge there.
        var academy = members.Where(member => member is { IsBot: true, Level: <= LastAcademyLevel } && !club.Captains.Contains(member.Id))
            .OrderBy(member => member.Level).Take(AcademySize).Select(member => member.Id).ToList();
        var team = new Team
        {
            Id = club.Id,
            Name = club.Name,
            Description = club.Description,
            Logo = club.Logo,
            Players = { club.Members.Except(academy) },
            Rookies = { academy },
            Owners = { club.Captains },
            Moderators = { club.Moderators },
            Division = club.Division,
            Country = club.Country,
            IsOpen = club.IsOpen,
            MinLevel = club.MinLevel,
        };
        foreach (var member in members)
            (academy.Contains(member.Id) ? team.RookiesData : team.PlayersData)[member.Id] = member.Member(world, club);
        // Omits the world ranking: the client stores it under another id and would request it forever.
        foreach (var competition in Competition.All)
            team.Leagues[competition.Name] = competition.IdFor(club);
        return team;
    }

    /// <summary>An unknown club gets no reply.</summary>
    public static void AnswerProfile(Caller caller, GetTeamProfileRequest request)
    {
        if (caller.World.Records.Find<Club>(request.TeamId) is { } club)
            caller.Succeed(new() { Req = Success.Types.Req.GetTeamProfile, Team = club.ToWire(caller.World) });
    }

    public static HttpMessage Profile(World world, string clubId) =>
        world.Records.Find<Club>(clubId) is { } club
            ? new() { Type = HttpMessage.Types.Type.GetTeamProfile, Success = new() { TeamResponse = club.ToWire(world) } }
            : new() { Type = HttpMessage.Types.Type.GetTeamProfile, Failure = new() };

    /// <summary>Clubs that a player can browse: lowest division first, then the smallest. For a new player, those in a close match come first.</summary>
    public static HttpMessage Joinable(World world, string playerId, int count, string search)
    {
        var player = world.Records.Find<Player>(playerId);
        var own = player?.ClubId;
        // The tutorial cannot go on without a club, so it offers only those that admit the player at once.
        var isNew = Tutorial.IsRunning(world, playerId);
        count = Math.Clamp(count, 0, 50);
        var clubs = world.Records.All<Club>()
            .Where(club => !isNew || (club.IsOpen && Clubs.WhyNot(world, player!, club) == null))
            .Where(club => club.Id != own && (search == "" || club.Name.Contains(search, StringComparison.OrdinalIgnoreCase)))
            .OrderByDescending(club => club.Division).ThenBy(club => club.Members.Count).ThenBy(club => club.Name, StringComparer.Ordinal)
            .Take(isNew ? 2 * count : count).ToList();
        // The new player joins that match at once, so it should not be decided yet. In high divisions, a beginner's yards hardly count.
        if (isNew)
            clubs = [.. clubs.OrderByDescending(club => Matches.IsClose(world, club)).Take(count)];
        return clubs.Count == 0
            ? new() { Type = HttpMessage.Types.Type.GetJoinableTeam, Failure = new() }
            : new()
            {
                Type = HttpMessage.Types.Type.GetJoinableTeam,
                Success = new() { TeamsResponse = new() { Values = { clubs.Select(club => club.ToWire(world)) } } },
            };
    }
}
