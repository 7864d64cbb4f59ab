namespace Gridora.Server;

/// <summary>How a player entered the current club. Missing for everybody who has been there since before it was recorded.</summary>
[StoredAs("ClubEntry")]
sealed class ClubEntry : PlayerState
{
    /// <summary>The id of the club's match of that day.</summary>
    public string? Match { get; set; }

    /// <summary>Whether that match had begun.</summary>
    public bool IsDuringMatch { get; set; }
}

/// <summary>Decides which members share in a club's result. Newcomers do only if they have gained yards for it.</summary>
static class Participation
{
    public static void OnClubJoined(World world, ClubJoined joined)
    {
        var (entry, match) = (world.StateOf<ClubEntry>(joined.Player), Matches.TodaysOf(world, joined.Club.Id));
        (entry.Match, entry.IsDuringMatch) = (match?.Id, match?.Start <= world.Now);
    }

    /// <summary>Whether the member was online for the club in the match, from its beginning, or gained yards in it.</summary>
    public static bool IsInMatch(World world, Match match, Club club, Player member) =>
        match.Plays.Exists(play => HasRun(match, play, club, member))
        || (world.Online.ContainsKey(member.Id) && !(EntryOf(world, member) is { IsDuringMatch: true } entry && entry.Match == match.Id));

    /// <summary>For a season that is ending: whether the member was in the club before its last day, or gained yards for it.</summary>
    public static bool IsInSeason(World world, Club club, Player member) =>
        EntryOf(world, member)?.Match != club.Match
        || Seasons.FixturesOf(world, club, fromDay: 0).Select(fixture => world.Records.Find<Match>(fixture.Id)).OfType<Match>()
            .Any(match => match.Plays.Exists(play => HasRun(match, play, club, member)));

    public static bool HasRun(Match match, Play play, Club club, Player member) =>
        play.Of(home: match.Fixture.Home == club.Id).Runners.Exists(runner => runner.Id == member.Id && runner.Yards > 0);

    static ClubEntry? EntryOf(World world, Player player) => world.Records.Find<ClubEntry>(player.Id);
}
