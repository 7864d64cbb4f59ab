using System.Text.RegularExpressions;

namespace Gridora.Server;

/// <summary>What is true at the moment, as words for the placeholders of <see cref="BotLines"/>. Scores name the own side first.</summary>
sealed partial record ChatFacts(Dictionary<string, string> Words)
{
    /// <param name="match">The match to talk about; by default the club's match of the day.</param>
    public static ChatFacts Of(World world, Club club, Match? match = null)
    {
        var facts = new ChatFacts([]).With("club", club.Name).With("division", Leagues.Numeral(club.Division));
        // These add no words; they mark lines that would be wrong in the first or the last division.
        if (club.Division > 1)
            facts.With("promotion", "");
        if (club.Division < Leagues.Divisions)
            facts.With("relegation", "");
        facts.AddTable(world, club);
        if ((match ?? Matches.TodaysOf(world, club.Id)) is { } current)
            facts.AddMatch(world, club, current);
        return facts;
    }

    public static string Ordinal(int place) => place + (place switch { 1 => "st", 2 => "nd", 3 => "rd", _ => "th" });

    public ChatFacts With(string key, object value)
    {
        Words[key] = $"{value}";
        return this;
    }

    /// <summary>Null if the line needs a fact that is not known. A name that ends with a full stop needs no second one.</summary>
    public string? Complete(string line) => Placeholder().Matches(line).All(found => Words.ContainsKey(found.Groups[1].Value))
        ? Placeholder().Replace(line, found => Words[found.Groups[1].Value] is var word && word.EndsWith('.') ? word : word + found.Groups[2])
        : null;

    [GeneratedRegex(@"\{(\w+)\}(\.?)")]
    private static partial Regex Placeholder();

    void AddTable(World world, Club club)
    {
        var table = Leagues.Of(world, club).Ranked().ToList();
        var own = table.Find(row => row.ClubId == club.Id)!;
        if (own.Won + own.Lost + own.Tied == 0)
        {
            // Marks the lines that fit only an empty table.
            With("blank", "");
            return;
        }

        With("place", Ordinal(table.IndexOf(own) + 1)).With("record", $"{own.Won}-{own.Lost}-{own.Tied}");
        if (table[0] == own)
            With("second", world.Records.Get<Club>(table[1].ClubId).Name);
        else
            With("leader", world.Records.Get<Club>(table[0].ClubId).Name);
    }

    void AddMatch(World world, Club club, Match match)
    {
        var isHome = match.Fixture.Home == club.Id;
        var opponent = world.Records.Get<Club>(match.Fixture.ClubId(!isHome)).Name;
        if (world.Now < match.Start)
        {
            var seconds = match.Start.SecondsFrom(world.Now);
            With("next", opponent).With("wait", seconds > 90 ? $"about {Math.Round(seconds / 60.0)} minutes" : seconds > 45 ? "about a minute" : "a moment");
            return;
        }

        With("opponent", opponent).With("score", isHome ? $"{match.HomeScore}-{match.AwayScore}" : $"{match.AwayScore}-{match.HomeScore}");
        if (match.Plays.FindIndex(play => play.Outcome == null) is >= 0 and var running)
            With("play", running + 1);
    }
}
