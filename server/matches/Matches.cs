using Varnu.Teams;
using Wire = Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>
/// Simulates matches lazily: a match catches up, play by play, whenever somebody reads it.
/// So an unwatched match costs nothing until its day ends.
/// </summary>
static class Matches
{
    /// <summary>Delay of a result, so that a client whose clock is slightly behind has finished its countdown.</summary>
    public static readonly TimeSpan ResultDelay = TimeSpan.FromSeconds(1);

    /// <summary>A play's outcome by the winner's minimum lead, in percent of both sides' yards. The client's field shows the same share.</summary>
    static readonly (int Lead, string Key, uint Points)[] outcomes =
    [
        (0, "blocked", 0), (7, "field_goal", 3), (14, "touchdown", 6), (19, "td_n_field_goal", 7), (45, "td_n_2_points", 8),
    ];

    public static bool IsOutcome(string key) => outcomes.Any(outcome => outcome.Key == key);

    /// <summary>Creates the match of a fixture whose clubs are known, or returns the one that was created ahead of its day.</summary>
    public static Match Prepare(World world, Fixture fixture)
    {
        if (world.Records.Find<Match>(fixture.Id) is { } existing && existing.Fixture == fixture)
            return existing;

        world.Records.Remove<Match>(fixture.Id);
        var match = new Match { Id = fixture.Id, Fixture = fixture };
        MatchDays.SetTimes(world, match);
        (match.HomeForm, match.AwayForm) = (BotSpins.DrawForm(world), BotSpins.DrawForm(world));
        for (var i = 0; i < Match.PlayCount; i++)
            match.Plays.Add(new Play { Id = $"{match.Id}-p{i + 1}", NextRun = world.Random.Next(1, 6) });
        Owners.Deal(world, match, home: true, fromPlay: 0);
        Owners.Deal(world, match, home: false, fromPlay: 0);
        return world.Records.Add(match);
    }

    /// <summary>A match as it stands now. One of a later day is created when it is first asked for. Null while its clubs are unknown.</summary>
    public static Match? Read(World world, string matchId)
    {
        var match = world.Records.Find<Match>(matchId) ?? MatchDays.PrepareAhead(world, matchId);
        if (match != null)
            Play(world, match);
        return match;
    }

    /// <summary>Simulates everything that is due by now, and notifies both clubs and the followers.</summary>
    public static void Play(World world, Match match)
    {
        if (match.IsOver)
            return;
        if (!match.IsAhead && world.Now >= match.Start)
            Simulate(world, match);
        AnnounceLeads(world, match);
    }

    /// <summary>Whether the play is running or still to come, and the player's club takes part. Check it before charging for a contribution.</summary>
    public static bool CanContribute(World world, Player player, string matchId, string playId) =>
        FindOpenPlay(world, player, matchId, playId) != null;

    /// <summary>Adds yards to an open play for the player's club, and notifies the followers. The one rule for humans and bots.</summary>
    /// <returns>False, with nothing changed, unless <see cref="CanContribute"/>.</returns>
    public static bool Contribute(World world, Player player, string matchId, string playId, uint yards)
    {
        if (FindOpenPlay(world, player, matchId, playId) is not var (match, play))
            return false;

        var update = new Wire.PointsUpdate
        {
            ActionId = play.Id,
            TeamId = player.ClubId,
            PlayerDeltaPoints = yards,
        };
        var side = play.Of(home: player.ClubId == match.Fixture.Home);
        if (side.Runners.Find(runner => runner.Id == player.Id) is { } runner)
        {
            runner.Yards += yards;
            update.PlayerId = player.Id;
        }
        else
        {
            // The client needs the player's data with the first contribution.
            runner = new Runner { Id = player.Id, Name = player.Name, Level = player.Level, Yards = yards };
            side.Runners.Add(runner);
            update.PlayerData = runner.ToWire();
        }
        player.Yards += yards;
        Followers.Send(world, match.Id, new() { PointsUpdate = update });
        return true;
    }

    /// <summary>Adds yards to the match's first open play. False, with nothing changed, if the player has none there.</summary>
    public static bool ContributeToNextPlay(World world, Player player, Match? match, uint yards) =>
        match?.Plays.Find(play => CanContribute(world, player, match.Id, play.Id)) is { } open
        && Contribute(world, player, match.Id, open.Id, yards);

    /// <summary>A club's match of the day, as it was last simulated.</summary>
    public static Match? TodaysOf(World world, string? clubId) =>
        world.Records.Find<Club>(clubId ?? "")?.Match is { } id ? world.Records.Find<Match>(id) : null;

    /// <summary>Brings the match of a player's club up to date.</summary>
    public static void CatchUp(World world, Player player)
    {
        if (player.ClubId != null)
            CatchUp(world, player.ClubId);
    }

    public static void CatchUp(World world, string clubId)
    {
        if (TodaysOf(world, clubId) is { } match)
            Play(world, match);
    }

    /// <summary>Whether the club has a match today that a single play could still turn.</summary>
    public static bool IsClose(World world, Club club)
    {
        CatchUp(world, club.Id);
        return TodaysOf(world, club.Id) is { } match && Math.Abs((long)match.HomeScore - match.AwayScore) <= outcomes[^1].Points;
    }

    public static void SendToClubs(World world, Match match, TeamEvent update)
    {
        foreach (var club in match.Fixture.ClubIds)
            world.SendTeamEvent(world.Records.Get<Club>(club), update);
    }

    static void Simulate(World world, Match match)
    {
        if (!match.HasStarted)
        {
            match.HasStarted = true;
            world.Raise(new MatchStarted(match));
        }

        foreach (var (i, play) in match.Plays.Index())
        {
            if (play.Outcome != null)
                continue;
            if (world.Now < match.StartOf(i))
                break;
            BotPlay.CatchUp(world, match, play, match.StartOf(i));
            if (world.Now < match.EndOf(i) + ResultDelay)
                break;
            Settle(world, match, play, isLast: i == Match.PlayCount - 1);
            world.Raise(new PlayEnded(match, play));
        }
    }

    static void AnnounceLeads(World world, Match match)
    {
        if (match.HomeLeads == match.AnnouncedHomeLeads)
            return;
        match.AnnouncedHomeLeads = match.HomeLeads;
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

    static (Match Match, Play Play)? FindOpenPlay(World world, Player player, string matchId, string playId)
    {
        if (world.Records.Find<Match>(matchId) is not { IsOver: false } match)
            return null;
        if (!match.Fixture.Involves(player.ClubId))
            return null;

        var i = match.Plays.FindIndex(play => play.Id == playId && play.Outcome == null);
        return i >= 0 && world.Now < match.EndOf(i) ? (match, match.Plays[i]) : null;
    }

    static void Settle(World world, Match match, Play play, bool isLast)
    {
        var homeWon = play.HomeLead == 0 ? world.Random.Next(2) == 0 : play.HomeLead > 0;
        var result = Array.FindLastIndex(outcomes, outcome => outcome.Lead <= play.LeadPercent);
        if (world.Switches.NextOutcome is { } forced)
        {
            result = Array.FindIndex(outcomes, outcome => outcome.Key == forced);
            world.Switches.NextOutcome = null;
        }
        // A cup match cannot end in a draw.
        var balance = (long)match.HomeScore - match.AwayScore + (homeWon ? 1 : -1) * outcomes[result].Points;
        if (isLast && balance == 0 && match.Fixture.Competition == Competition.Cup.Name)
            result += result == 0 ? 1 : -1;

        play.Outcome = Narration.Choose(world, play, outcomes[result].Key, outcomes[result].Points, homeWon);
        Credit(world, play.Outcome);
        if (homeWon)
            match.HomeScore += play.Outcome.Points;
        else
            match.AwayScore += play.Outcome.Points;

        Followers.Send(world, match.Id, new() { ResultUpdate = new() { ActionId = play.Id, ActionDeltaScore = play.ResultToWire(match) } });
        if (play.Outcome.Points == 0)
            return;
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

    static void Credit(World world, Outcome outcome)
    {
        if (outcome.Points == 0 || world.Records.Find<Player>(outcome.Scorer) is not { } player)
            return;
        player.Points += outcome.Points;
        if (outcome.Kind != Narration.Kick)
            player.Touchdowns++;
    }
}
