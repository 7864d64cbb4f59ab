using System.Runtime.CompilerServices;

namespace Gridora.Server;

/// <summary>The slot machine's sheets, parsed once per published configuration because bots spin thousands of times a match day.</summary>
sealed class SpinTable
{
    public const int CardsCount = 3;

    /// <summary>The card ids that the client has pictures for.</summary>
    static readonly string[] deck = ["progression", "experience_1", "energy_1", "gold", "defence", "attack", "gift"];

    static readonly ConditionalWeakTable<IReadOnlyList<SheetRow>, SpinTable> parsed = [];

    /// <summary>Keeps matches going under a configuration that has no usable row.</summary>
    static readonly SpinOutcome fallback = new("fallback", Weight: 1, Spins.Yards, Count: 2, Yards: 5, Product: "", Quantity: 0);

    readonly SpinOutcome[] outcomes;

    SpinTable(Content content, IReadOnlyList<SheetRow> rows)
    {
        outcomes = [.. rows.Select(SpinOutcome.Read)];
        if (!outcomes.Any(outcome => outcome is { Weight: > 0, IsMinigame: false }))
            outcomes = [.. outcomes, fallback];
        Multipliers =
        [
            (1, 0),
            .. content.Rows("energyMultiplier").Select(row => (row.Int("multiplier"), row.Int("min_energy"))).Where(row => row.Item1 > 1).Order(),
        ];
        LiveBonus = content.General.Int("slotLiveBonus");
        HomeBonus = content.General.Int("slotHomeBonus");
    }

    /// <summary>In ascending order. Always includes 1, which clients use when they have no row.</summary>
    public IReadOnlyList<(int Multiplier, int MinEnergy)> Multipliers { get; }

    /// <summary>Extra yards in percent while the match is live.</summary>
    public int LiveBonus { get; }

    /// <summary>Extra yards in percent for the home side.</summary>
    public int HomeBonus { get; }

    public static SpinTable Of(Content content) =>
        content.Rows("slotOutcomes") is { Count: > 0 } rows ? parsed.GetValue(rows, _ => new(content, rows)) : new(content, []);

    public SpinOutcome? Find(string? id) => Array.Find(outcomes, outcome => outcome.Id == id);

    public SpinOutcome Draw(Random random, bool withMinigames = true)
    {
        var possible = withMinigames ? outcomes : Array.FindAll(outcomes, outcome => !outcome.IsMinigame);
        var ticket = random.Next(possible.Sum(outcome => outcome.Weight));
        return possible.First(outcome => (ticket -= outcome.Weight) < 0);
    }

    /// <summary>The outcome's cards in random order, filled up with cards that match nothing.</summary>
    public static string[] Deal(SpinOutcome outcome, Random random)
    {
        string[] others = [.. deck.Where(card => card != outcome.Card)];
        random.Shuffle(others);
        string[] cards = [.. Enumerable.Repeat(outcome.Card, outcome.Count), .. others[..(CardsCount - outcome.Count)]];
        random.Shuffle(cards);
        return cards;
    }
}
