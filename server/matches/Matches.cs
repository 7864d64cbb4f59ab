using Varnu.Teams;
using Wire = Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>
/// Plays matches. A match is brought up to date whenever somebody looks at it, play by play as if they had looked
/// all along; so those that nobody watches cost nothing until the day ends.
/// </summary>
static class Matches
{
    const int OwnersOfAPlay = 3;
    /// <summary>The client asks "is the next play running?" when it hears of a result, so it must hear a little late.</summary>
    public static readonly TimeSpan Late = TimeSpan.FromSeconds(1);

    /// <summary>From this lead on, in yards, a play ends so. The smallest lead only keeps the others from scoring.</summary>
    static readonly (uint Lead, string Key, uint Points)[] Outcomes =
    [
        (0, "blocked", 0), (8, "field_goal", 3), (15, "touchdown", 6), (22, "td_n_field_goal", 7), (30, "td_n_2_points", 8),
    ];

    public static bool Knows(string outcome) => Outcomes.Any(known => known.Key == outcome);

    public static Match Prepare(World world, Fixture fixture, DateTimeOffset start, int playSeconds)
    {
        var match = new Match { Id = fixture.Id, Fixture = fixture, Start = start, PlaySeconds = playSeconds };
        var (home, away) = (Squad(world, fixture.Home!), Squad(world, fixture.Away!));
        for (var i = 0; i < Match.PlayCount; i++)
            match.Plays.Add(new Play
            {
                Id = $"{match.Id}-p{i + 1}",
                Home = Owners(home, i),
                Away = Owners(away, i),
                NextRun = world.Random.Next(1, 6),
            });
        return world.Records.Add(match);
    }

    /// <summary>Plays everything that is due by now, and tells both clubs and the followers.</summary>
    public static void Play(World world, Match match)
    {
        if (match.IsOver || world.Now < match.Start) return;
        if (!match.HasStarted)
        {
            match.HasStarted = true;
            world.Raise(new MatchStarted(match));
        }

        var leads = match.HomeLeads;
        foreach (var (i, play) in match.Plays.Index())
        {
            if (play.Outcome != null) continue;
            if (world.Now < match.StartOf(i)) break;
            LetBotsRun(world, match, play, match.StartOf(i));
            if (world.Now < match.StartOf(i + 1) + Late) break;
            Settle(world, match, play, isLast: i == Match.PlayCount - 1);
            world.Raise(new PlayEnded(match, play));
        }

        if (match.HomeLeads == leads) return;
        SendToClubs(world, match, new()
        {
            MatchProceedingUpdate = new()
            {
                MatchId = match.Id,
                Team1InTheLead = (uint)match.HomeLeads,
                Team2InTheLead = (uint)(Match.PlayCount - match.HomeLeads),
            },
        });
    }

    /// <summary>Adds a player's yards to a running play.</summary>
    public static void Run(World world, Match match, Play play, bool home, Player player, uint yards)
    {
        var update = new Wire.PointsUpdate
        {
            ActionId = play.Id,
            TeamId = home ? match.Fixture.Home : match.Fixture.Away,
            PlayerDeltaPoints = yards,
        };
        var side = play.Of(home);
        if (side.Runners.Find(runner => runner.Id == player.Id) is { } runner)
        {
            runner.Yards += yards;
            update.PlayerId = player.Id;
        }
        else
        {
            // The first time the client needs to be told who that is.
            runner = new Runner { Id = player.Id, Name = player.Name, Level = player.Level, Yards = yards };
            side.Runners.Add(runner);
            update.PlayerData = runner.ToWire();
        }
        if (!player.IsBot) player.Yards += yards;
        Followers.Send(world, match.Id, new() { PointsUpdate = update });
    }

    /// <summary>Brings the match of a player's club up to date.</summary>
    public static void CatchUp(World world, Player player)
    {
        if (player.ClubId != null) CatchUp(world, player.ClubId);
    }

    public static void CatchUp(World world, string clubId)
    {
        if (world.Records.Find<Club>(clubId)?.Match is { } id) Play(world, world.Records.Get<Match>(id));
    }

    /// <summary>Sends news of the match to both clubs.</summary>
    public static void SendToClubs(World world, Match match, TeamEvent news)
    {
        foreach (var club in new[] { match.Fixture.Home!, match.Fixture.Away! })
            world.SendTeamEvent(world.Records.Get<Club>(club), news);
    }

    static void LetBotsRun(World world, Match match, Play play, DateTimeOffset start)
    {
        for (; play.NextRun < match.PlaySeconds && start.AddSeconds(play.NextRun) <= world.Now; play.NextRun += world.Random.Next(2, 7))
        {
            var home = world.Random.Next(2) == 0;
            var club = world.Records.Get<Club>(home ? match.Fixture.Home! : match.Fixture.Away!);
            // Mostly the owners, now and then somebody who helps.
            var owners = play.Of(home).Runners.Where(runner => runner.IsOwner).Select(runner => runner.Id).ToList();
            var from = owners.Count > 0 && world.Random.Next(4) > 0 ? owners : club.Members;
            var player = world.Records.Get<Player>(from[world.Random.Next(from.Count)]);
            if (player.IsBot) Run(world, match, play, home, player, (uint)world.Random.Next(1, 10));
        }
    }

    static void Settle(World world, Match match, Play play, bool isLast)
    {
        var homeWon = play.HomeLead == 0 ? world.Random.Next(2) == 0 : play.HomeLead > 0;
        var result = Array.FindLastIndex(Outcomes, outcome => outcome.Lead <= Math.Abs(play.HomeLead));
        if (world.Switches.NextOutcome is { } forced)
        {
            result = Array.FindIndex(Outcomes, outcome => outcome.Key == forced);
            world.Switches.NextOutcome = null;
        }
        // A cup knows no draw.
        var balance = (long)match.HomeScore - match.AwayScore + (homeWon ? 1 : -1) * Outcomes[result].Points;
        if (isLast && balance == 0 && match.Fixture.Competition == Competition.Cup.Name) result += result == 0 ? 1 : -1;

        play.Outcome = Narrate(world, play, Outcomes[result], homeWon);
        if (homeWon) match.HomeScore += play.Outcome.Points;
        else match.AwayScore += play.Outcome.Points;

        Followers.Send(world, match.Id, new() { ResultUpdate = new() { ActionId = play.Id, ActionDeltaScore = play.ResultToWire(match) } });
        if (play.Outcome.Points == 0) return;
        SendToClubs(world, match, new()
        {
            MatchActionUpdate = new()
            {
                MatchId = match.Id,
                Team1DeltaScore = homeWon ? play.Outcome.Points : 0,
                Team2DeltaScore = homeWon ? 0 : play.Outcome.Points,
            },
        });
    }

    /// <summary>Who did it, and in which words.</summary>
    static Outcome Narrate(World world, Play play, (uint Lead, string Key, uint Points) result, bool homeWon)
    {
        var (winners, losers) = (play.Of(homeWon), play.Of(!homeWon));
        var blocked = result.Points == 0;
        var kick = result.Key == "field_goal" || (blocked && world.Random.Next(4) == 0);
        // A blocked play is told from the side of those who tried.
        var attackers = (blocked ? losers : winners).Runners.OrderByDescending(runner => runner.Yards).ToList();
        var scorer = attackers.FirstOrDefault()?.Id ?? "";
        var credited = winners.Best?.Id ?? "";

        if (!blocked && world.Records.Find<Player>(scorer) is { IsBot: false } person)
        {
            person.Points += result.Points;
            if (!kick) person.Touchdowns++;
        }
        return new Outcome(
            result.Key, homeWon, result.Points, kick ? 2 : world.Random.Next(2), world.Random.Next(1, 4), scorer,
            Assist: attackers.Skip(1).FirstOrDefault(runner => runner.Yards > 0)?.Id ?? "",
            Blocker: blocked ? credited : "", credited);
    }

    /// <summary>People first.</summary>
    static List<Player> Squad(World world, string clubId) =>
        [.. world.Records.Get<Club>(clubId).Members.Select(world.Records.Get<Player>).OrderBy(player => player.IsBot)];

    /// <summary>The owners change from play to play; people own every other one.</summary>
    static Side Owners(List<Player> squad, int play)
    {
        var people = squad.Count(player => !player.IsBot);
        var side = new Side();
        if (people > 0 && play % 2 == 0) side.Runners.Add(Owner(squad[play / 2 % people]));
        for (var i = 0; side.Runners.Count < OwnersOfAPlay && i < squad.Count - people; i++)
            side.Runners.Add(Owner(squad[people + (play * OwnersOfAPlay + i) % (squad.Count - people)]));
        return side;
    }

    static Runner Owner(Player player) => new() { Id = player.Id, Name = player.Name, Level = player.Level, IsOwner = true };
}
