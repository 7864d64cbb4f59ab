using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Server;

/// <summary>A knock-out of sixteen clubs from two neighbouring divisions. Its id is the upper division.</summary>
[StoredAs("Cup")]
sealed class Cup : Record
{
    public uint Division { get; init; }

    /// <summary>In seeding order: the first plays the last.</summary>
    public List<string> Entrants { get; set; } = [];
}

static class Cups
{
    public const int Rounds = 4;
    const int Size = 1 << Rounds;

    static readonly DayType[] types = [DayType.RoundOf16, DayType.QuarterFinal, DayType.Semifinal, DayType.Final];

    public static Cup? Find(World world, uint division) => world.Records.Find<Cup>(division.ToString());

    public static Cup Of(World world, Club club) => world.Records.Get<Cup>((club.Division - (club.Division + 1) % 2).ToString());

    /// <summary>The best places of the last season qualify, in whatever division they were reached.</summary>
    /// <param name="clubs">All clubs of the cup's two divisions.</param>
    public static void Draw(World world, uint division, IEnumerable<Placement> clubs)
    {
        world.Records.Remove<Cup>(division.ToString());
        world.Records.Add(new Cup
        {
            Id = division.ToString(),
            Division = division,
            // For equal places the lower division comes first. Otherwise the seventh of division 2 could miss the first cup,
            // while the eighth, who goes down, enters the second one.
            Entrants = [.. clubs.OrderBy(club => club.Place).ThenByDescending(club => club.NextDivision).Take(Size).Select(club => club.Club.Id)],
        });
    }

    /// <summary>The matches of a round. The last round includes the match for third place.</summary>
    public static IEnumerable<Fixture> Fixtures(World world, Cup cup, int season, int round)
    {
        if (round == Rounds)
            yield return Pairing(world, cup, season, round, 1, DayType.FinalThirdPlace, winners: false);
        for (var i = 0; i < 1 << (Rounds - round); i++)
            yield return Pairing(world, cup, season, round, i, types[round - 1], winners: true);
    }

    /// <summary>The club's cup place: 1 to 4, or the number of clubs in the round it lost. Null if it did not qualify.</summary>
    public static int? PlaceOf(World world, Season season, Club club)
    {
        var cup = Of(world, club);
        for (var round = Rounds; round > 0; round--)
            foreach (var match in Fixtures(world, cup, season.Number, round))
            {
                if (!match.Involves(club.Id))
                    continue;
                var won = world.Records.Get<Match>(match.Id).HomeWon == (match.Home == club.Id);
                return match.Type switch
                {
                    DayType.Final => won ? 1 : 2,
                    DayType.FinalThirdPlace => won ? 3 : 4,
                    _ => 1 << (Rounds - round + 1),
                };
            }
        return null;
    }

    /// <summary>The winner or loser of a round's match, or null if it is not over. Round 0 is the seeding.</summary>
    static string? Qualifier(World world, Cup cup, int season, int round, int i, bool winner)
    {
        if (round == 0)
            return cup.Entrants[i];
        if (world.Records.Find<Match>(MatchId(cup, season, round, i)) is not { IsOver: true } match)
            return null;
        return match.Fixture.ClubId(home: match.HomeWon == winner);
    }

    static Fixture Pairing(World world, Cup cup, int season, int round, int i, DayType type, bool winners)
    {
        // In every round the top seed plays the bottom seed.
        var (first, second) = winners ? (i, (1 << (Rounds - round + 1)) - 1 - i) : (0, 1);
        return new(MatchId(cup, season, round, i), Competition.Cup.Name, cup.Division, round, type,
            Qualifier(world, cup, season, round - 1, first, winners), Qualifier(world, cup, season, round - 1, second, winners));
    }

    static string MatchId(Cup cup, int season, int round, int i) => $"s{season}-cup{cup.Division}-r{round}-m{i + 1}";
}
