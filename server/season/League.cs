using Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>The table of one division in the running season. Its id is the division.</summary>
[StoredAs("League")]
sealed class League : Record
{
    public uint Division { get; init; }
    public List<Standing> Table { get; set; } = [];
}

sealed class Standing
{
    public required string ClubId { get; init; }
    public uint Won { get; set; }
    public uint Lost { get; set; }
    public uint Tied { get; set; }
    public uint Scored { get; set; }
    public uint Taken { get; set; }
    public uint Streak { get; set; }
    public uint Yards { get; set; }

    public void Count(uint scored, uint taken, uint yards)
    {
        if (scored > taken)
            Won++;
        else if (scored < taken)
            Lost++;
        else
            Tied++;
        Streak = scored > taken ? Streak + 1 : 0;
        Scored += scored;
        Taken += taken;
        Yards += yards;
    }
}

static class Leagues
{
    public const uint Divisions = 10;
    /// <summary>The season's calendar and the names of a new world's clubs are made for it.</summary>
    public const int Size = 10;
    public const int Rounds = Size - 1;

    static readonly string[] numerals = ["I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"];

    /// <summary>A division's number as texts write it.</summary>
    public static string Numeral(uint division) => numerals[division - 1];

    public static League Of(World world, uint division) => world.Records.Get<League>(division.ToString());

    public static League Of(World world, Club club) => Of(world, club.Division);

    public static IEnumerable<Standing> Ranked(this League league) => league.Table
        .OrderByDescending(row => row.Won * 2 + row.Tied)
        .ThenByDescending(row => (long)row.Scored - row.Taken)
        .ThenByDescending(row => row.Scored)
        .ThenBy(row => row.ClubId, StringComparer.Ordinal);

    /// <summary>The club's place in its table, from 1.</summary>
    public static int PlaceOf(World world, Club club) => Of(world, club).Ranked().TakeWhile(row => row.ClubId != club.Id).Count() + 1;

    /// <summary>The division in which the club of this final place plays next.</summary>
    public static uint NextDivision(World world, uint division, int place) =>
        place <= PromotedFrom(world, division) ? division - 1 : place > Size - PromotedFrom(world, division + 1) ? division + 1 : division;

    /// <summary>How many clubs go up at the end of a season. As many come down for them, or the divisions would change their size.</summary>
    public static int PromotedFrom(World world, uint division) =>
        division is > 1 and <= Divisions ? Math.Clamp(world.Content.Promoted(division), 0, Size / 2) : 0;

    /// <summary>
    /// A single round robin by the circle method: one position is fixed, the others rotate by one each round,
    /// and opposite positions play each other.
    /// </summary>
    public static IEnumerable<Fixture> Fixtures(League league, int season, int round)
    {
        var clubs = league.Table.Select(row => row.ClubId).Order(StringComparer.Ordinal).ToList();
        string Seat(int seat) => seat == 0 ? clubs[0] : clubs[1 + (seat - 1 + round) % Rounds];

        for (var i = 0; i < Size / 2; i++)
        {
            var (home, away) = (Seat(i), Seat(Size - 1 - i));
            // The rotating clubs alternate by moving on one position each round; the fixed one alternates by the round.
            if ((i == 0 ? round : i) % 2 == 0)
                (home, away) = (away, home);
            var id = $"s{season}-league{league.Division}-r{round}-m{i + 1}";
            yield return new(id, Competition.League.Name, league.Division, round, Day.Types.Type.League, home, away);
        }
    }
}
