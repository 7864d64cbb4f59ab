namespace Gridora.Server;

/// <summary>Runs the match days: a break, the matches, then the table update.</summary>
static class MatchDays
{
    const int RecentResults = 5;

    /// <summary>Enough to watch a play's result and to join the next play. The client relies on less than one second per play.</summary>
    const int MaxPauseSeconds = 8;

    static readonly TimeSpan maxDelay = TimeSpan.FromSeconds(10);

    /// <summary>When a round of this season is played, or was.</summary>
    public static DateTimeOffset KickOff(World world, string competition, int round) =>
        End(world, competition, round) - world.Options.MatchDay + Break(world);

    /// <summary>When the day of a round is over.</summary>
    public static DateTimeOffset End(World world, string competition, int round)
    {
        var season = Seasons.Now(world);
        var days = Array.IndexOf(Season.Calendar, (new Competition(competition), round)) - season.Day;
        return season.DayStart + world.Options.MatchDay * (days + 1);
    }

    public static void Tick(World world)
    {
        var season = Seasons.Now(world);
        // All matches of a day begin together.
        var first = world.Records.Get<Match>(season.Today[0]);
        if (NeedsRescheduling(world, season, first))
            Reschedule(world, season);
        else if (world.Now >= first.End + Matches.ResultDelay)
            End(world, season, first.End);

        foreach (var id in world.Online.Values.SelectMany(connection => Watched(world, connection)).OfType<string>().Distinct().ToList())
            if (world.Records.Find<Match>(id) is { } match)
                Matches.Play(world, match);
    }

    /// <summary>The day goes on from where it was.</summary>
    public static void OnClockSetBack(World world, ClockSetBack change)
    {
        var season = Seasons.Now(world);
        Move(world, season, season.DayStart - change.Span);
    }

    public static void Open(World world, Season season, DateTimeOffset start)
    {
        season.DayStart = start.WholeSecond();
        season.Today.Clear();
        foreach (var club in world.Records.All<Club>())
            club.Match = null;

        var (competition, round) = Season.Calendar[season.Day];
        for (var division = 1u; division <= Leagues.Divisions; division++)
            foreach (var fixture in Seasons.Fixtures(world, competition, division, round))
            {
                Matches.Prepare(world, fixture).IsAhead = false;
                season.Today.Add(fixture.Id);
                foreach (var club in fixture.ClubIds)
                    world.Records.Get<Club>(club).Match = fixture.Id;
            }
        UpdateTimes(world);
    }

    /// <summary>Creates the match of a later day of this season. Null if there is no such fixture, or its clubs are not known yet.</summary>
    public static Match? PrepareAhead(World world, string matchId)
    {
        var fixtures =
            from day in Season.Calendar.Skip(Seasons.Now(world).Day + 1)
            from division in Enumerable.Range(1, (int)Leagues.Divisions)
            from fixture in Seasons.Fixtures(world, day.Competition, (uint)division, day.Round)
            select fixture;
        if (fixtures.FirstOrDefault(fixture => fixture.Id == matchId) is not { Home: not null, Away: not null } found)
            return null;

        var match = Matches.Prepare(world, found);
        match.IsAhead = true;
        return match;
    }

    /// <summary>Sets the times that follow from the start of the current day. Returns whether they have changed.</summary>
    public static bool SetTimes(World world, Match match)
    {
        var before = (match.Start, match.PlaySeconds, match.PauseSeconds);
        match.Start = KickOff(world, match.Fixture.Competition, match.Fixture.Round);
        (match.PlaySeconds, match.PauseSeconds) = Pace(world);
        return (match.Start, match.PlaySeconds, match.PauseSeconds) != before;
    }

    static void UpdateTimes(World world)
    {
        foreach (var match in world.Records.Where<Match>(match => !match.IsOver))
            if (SetTimes(world, match))
                Followers.SendStatus(world, match);
    }

    static void End(World world, Season season, DateTimeOffset end)
    {
        var matches = season.Today.Select(world.Records.Get<Match>).ToList();
        foreach (var match in matches)
            Finish(world, match);
        SeasonUpdates.SendResults(world, matches);
        foreach (var match in matches)
            world.Raise(new MatchEnded(match));

        var played = Season.Calendar[season.Day].Competition;
        var isLastDay = ++season.Day == Season.Calendar.Length;
        if (isLastDay)
            Seasons.End(world, season);
        // After a long downtime, missed days are not replayed, so all later kick-offs move.
        var isLate = world.Now - end >= maxDelay;
        Open(world, season, isLate ? world.Now : end);
        SeasonUpdates.SendNewDay(world, isLastDay || isLate ? Competition.All : [played]);
    }

    /// <summary>
    /// Whether the clock was set back to before this day while the server was stopped, the day length has changed, or the day elapsed
    /// meanwhile and none of its plays had been simulated.
    /// </summary>
    static bool NeedsRescheduling(World world, Season season, Match first) =>
        season.DayStart > world.Now
        || (first.PlaySeconds, first.PauseSeconds) != Pace(world)
        || (world.Now - first.End > maxDelay && PlaysSeen(world, season) == 0);

    /// <summary>Reschedules the day so that it continues after the last finished play.</summary>
    static void Reschedule(World world, Season season)
    {
        var seen = PlaysSeen(world, season);
        var (play, pause) = Pace(world);
        var elapsed = seen == 0 ? TimeSpan.Zero : Break(world) + TimeSpan.FromSeconds(seen * (play + pause));
        Move(world, season, world.Now - elapsed);
    }

    static void Move(World world, Season season, DateTimeOffset start)
    {
        season.DayStart = start.WholeSecond();
        season.Start = season.Start.AtMost(season.DayStart);
        UpdateTimes(world);
        SeasonUpdates.SendNewDay(world, Competition.All);
    }

    static int PlaysSeen(World world, Season season) =>
        season.Today.Select(world.Records.Get<Match>).Max(match => match.Plays.Count(play => play.Outcome != null));

    /// <summary>The seconds of a play and of the pause between two plays. A match takes up three quarters of its day.</summary>
    static (int Play, int Pause) Pace(World world)
    {
        var turn = Math.Max(2, (int)(world.Options.MatchDay.TotalSeconds * 3 / 4 / Match.PlayCount));
        var pause = Math.Min(MaxPauseSeconds, turn / 6);
        return (turn - pause, pause);
    }

    /// <summary>The time from the start of a day to its kick-off.</summary>
    static TimeSpan Break(World world)
    {
        var (play, pause) = Pace(world);
        return world.Options.MatchDay - TimeSpan.FromSeconds((play + pause) * Match.PlayCount - pause);
    }

    /// <summary>The ids of the followed match and of the match of the player's club.</summary>
    static string?[] Watched(World world, Connection connection)
    {
        var club = world.Records.Get<Player>(connection.PlayerId!).ClubId;
        return [connection.Follows, club == null ? null : world.Records.Get<Club>(club).Match];
    }

    static void Finish(World world, Match match)
    {
        Matches.Play(world, match);
        match.IsOver = true;

        foreach (var home in new[] { true, false })
        {
            var club = world.Records.Get<Club>(match.Fixture.ClubId(home));
            var (scored, taken) = home ? (match.HomeScore, match.AwayScore) : (match.AwayScore, match.HomeScore);
            club.Results = [.. club.Results.TakeLast(RecentResults - 1), match.Id];
            if (match.Fixture.Competition != Competition.League.Name)
                continue;
            var yards = (uint)match.Plays.Sum(play => play.Of(home).Yards);
            Leagues.Of(world, club).Table.Single(row => row.ClubId == club.Id).Count(scored, taken, yards);
        }
    }
}
