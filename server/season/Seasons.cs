namespace Gridora.Server;

/// <summary>Lets the days pass: a break, the matches, the tables; and after the last day a new season.</summary>
static class Seasons
{
    const int FirstSeason = 6;
    const int RecentResults = 5;
    const int RememberedChampions = 10;
    static readonly TimeSpan LongestDelay = TimeSpan.FromSeconds(10);

    public static Season Now(World world) => world.Records.Get<Season>(Season.Only);

    public static int PlaySeconds(World world) => Math.Max(2, (int)(world.Options.MatchDay.TotalSeconds * 3 / 4 / Match.PlayCount));

    /// <summary>When a round of this season is played, or was.</summary>
    public static DateTimeOffset KickOff(World world, string competition, int round) =>
        End(world, competition, round) - world.Options.MatchDay + Break(world);

    /// <summary>When the day of a round is over.</summary>
    public static DateTimeOffset End(World world, string competition, int round)
    {
        var season = Now(world);
        var days = Array.IndexOf(Season.Calendar, (new Competition(competition), round)) - season.Day;
        return season.DayStart + world.Options.MatchDay * (days + 1);
    }

    /// <summary>Founds the world, unless there is one already.</summary>
    public static void Open(World world)
    {
        if (world.Records.Find<Season>(Season.Only) != null) return;

        Founding.Open(world);
        var season = world.Records.Add(new Season { Id = Season.Only, Number = FirstSeason });
        var clubs = world.Records.All<Club>().OrderBy(club => club.Division).Select(club => club.Id)
            .Chunk(Leagues.Size).Select(division => division.ToList()).ToList();
        for (var past = 1; past < FirstSeason; past++)
            season.Champions.Add(new(past, clubs[0][world.Random.Next(Leagues.Size)], (uint)world.Random.Next(150, 260)));
        OpenSeason(world, clubs);
        OpenDay(world, season, world.Now);
    }

    public static void Pass(World world)
    {
        var season = Now(world);
        var end = world.Records.Get<Match>(season.Today[0]).End;
        if (HasLostTime(world, season, end)) TakeUp(world, season);
        else if (world.Now >= end + Matches.Late) EndDay(world, season, end);

        foreach (var id in world.Online.Values.SelectMany(connection => Watched(world, connection)).OfType<string>().Distinct().ToList())
            if (world.Records.Find<Match>(id) is { } match) Matches.Play(world, match);
    }

    static void EndDay(World world, Season season, DateTimeOffset end)
    {
        var matches = season.Today.Select(world.Records.Get<Match>).ToList();
        foreach (var match in matches) Finish(world, match);
        News.TellResults(world, matches);
        foreach (var match in matches)
        {
            MatchPay.Give(world, match);
            CupPay.Give(world, match);
        }

        var played = Season.Calendar[season.Day].Competition;
        var isLastDay = ++season.Day == Season.Calendar.Length;
        if (isLastDay) EndSeason(world, season);
        // A server that was away for long does not make up for the days it missed.
        OpenDay(world, season, world.Now - end < LongestDelay ? end : world.Now);
        News.TellNewDay(world, isLastDay ? Competition.All : [played]);
    }

    /// <summary>
    /// Whether the clock was set back to before this day, or the day went by while nobody ran the server and nobody had
    /// seen a play of it yet.
    /// </summary>
    static bool HasLostTime(World world, Season season, DateTimeOffset end) =>
        season.DayStart > world.Now || (world.Now - end > LongestDelay && PlaysSeen(world, season) == 0);

    /// <summary>Lets the day go on from where it was.</summary>
    static void TakeUp(World world, Season season)
    {
        var seen = PlaysSeen(world, season);
        var lived = seen == 0 ? TimeSpan.Zero : Break(world) + TimeSpan.FromSeconds(seen * PlaySeconds(world));
        season.DayStart = (world.Now - lived).WholeSecond();
        foreach (var match in season.Today.Select(world.Records.Get<Match>))
            match.Start = KickOff(world, match.Fixture.Competition, match.Fixture.Round);
        News.TellNewDay(world, [Season.Calendar[season.Day].Competition]);
    }

    static int PlaysSeen(World world, Season season) =>
        season.Today.Select(world.Records.Get<Match>).Max(match => match.Plays.Count(play => play.Outcome != null));

    static TimeSpan Break(World world) => world.Options.MatchDay - TimeSpan.FromSeconds(PlaySeconds(world) * Match.PlayCount);

    /// <summary>The match of the own club, and the one that is followed.</summary>
    static string?[] Watched(World world, Connection connection)
    {
        var club = world.Records.Get<Player>(connection.PlayerId!).ClubId;
        return [connection.Follows, club == null ? null : world.Records.Get<Club>(club).Match];
    }

    static void OpenDay(World world, Season season, DateTimeOffset start)
    {
        season.DayStart = start.WholeSecond();
        season.Today.Clear();
        foreach (var club in world.Records.All<Club>()) club.Match = null;

        var (competition, round) = Season.Calendar[season.Day];
        for (var division = 1u; division <= Leagues.Divisions; division++)
            foreach (var fixture in Fixtures(world, competition, division, round))
            {
                Matches.Prepare(world, fixture, KickOff(world, competition.Name, round), PlaySeconds(world));
                season.Today.Add(fixture.Id);
                foreach (var club in new[] { fixture.Home!, fixture.Away! }) world.Records.Get<Club>(club).Match = fixture.Id;
            }
    }

    /// <summary>The meetings of a round. A cup stands with the upper of its two divisions.</summary>
    public static IEnumerable<Fixture> Fixtures(World world, Competition competition, uint division, int round) =>
        competition == Competition.League ? Leagues.Fixtures(Leagues.Of(world, division), Now(world).Number, round)
        : Cups.Find(world, division) is { } cup ? Cups.Fixtures(world, cup, Now(world).Number, round)
        : [];

    static void Finish(World world, Match match)
    {
        Matches.Play(world, match);
        match.IsOver = true;

        foreach (var home in new[] { true, false })
        {
            var club = world.Records.Get<Club>(home ? match.Fixture.Home! : match.Fixture.Away!);
            var (scored, taken) = home ? (match.HomeScore, match.AwayScore) : (match.AwayScore, match.HomeScore);
            club.Results = [.. club.Results.TakeLast(RecentResults - 1), match.Id];
            if (match.Fixture.Competition != Competition.League.Name) continue;
            var yards = (uint)match.Plays.Sum(play => play.Of(home).Yards);
            Leagues.Of(world, club).Table.Single(row => row.ClubId == club.Id).Count(scored, taken, yards);
        }
    }

    static void EndSeason(World world, Season season)
    {
        var places = Enumerable.Range(1, (int)Leagues.Divisions)
            .Select(division => Leagues.Of(world, (uint)division).Ranked().ToList()).ToList();
        season.Champions = [.. season.Champions.TakeLast(RememberedChampions - 1), new(season.Number, places[0][0].ClubId, places[0][0].Scored)];

        // The first of a division change places with the last of the one above.
        var next = places.Select(division => division.Select(row => row.ClubId).ToList()).ToList();
        for (var upper = 0; upper < next.Count - 1; upper++)
            for (var i = 0; i < Leagues.Movers; i++)
                (next[upper][^(i + 1)], next[upper + 1][i]) = (places[upper + 1][i].ClubId, places[upper][^(i + 1)].ClubId);

        for (var division = 0; division < next.Count; division++)
            foreach (var club in next[division].Select(world.Records.Get<Club>))
                SeasonPay.Give(world, season, club, Leagues.PlaceOf(world, club), (uint)division + 1);

        season.Number++;
        season.Start = world.Now;
        season.Day = 0;
        OpenSeason(world, next);
        // Of the old season only the matches that clubs still show stay.
        var shown = world.Records.All<Club>().SelectMany(club => club.Results).ToHashSet();
        foreach (var match in world.Records.All<Match>())
            if (!shown.Contains(match.Id)) world.Records.Remove<Match>(match.Id);
    }

    static void OpenSeason(World world, List<List<string>> divisions)
    {
        foreach (var (i, clubs) in divisions.Index())
        {
            var division = (uint)i + 1;
            foreach (var club in clubs.Select(world.Records.Get<Club>).Where(club => club.Division != division))
            {
                News.TellDivision(world, club, division);
                club.Division = division;
            }

            var id = division.ToString();
            world.Records.Remove<League>(id);
            var table = clubs.Select(club => new Standing { ClubId = club }).ToList();
            world.Records.Add(new League { Id = id, Division = division, Table = table });
            if (i % 2 == 1) Cups.Draw(world, division - 1, divisions[i - 1], clubs);
        }
    }
}
