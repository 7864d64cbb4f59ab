using Gridora.Engine;

namespace Gridora.Tutorial;

/// <summary>A row of the academy's sheet: a scripted spin, or a phase without spins.</summary>
/// <param name="Step">The number of the spin within its training, from 1.</param>
public sealed record TrainingFtueStep(int Id, int Phase, int Step, bool Tooltip, TrainingFtueStepSlot Slot)
{
    public int DeltaYards => Slot.DeltaYards;
}

/// <summary>The cards of a scripted spin, whether its throw scores, and what it pays.</summary>
public sealed record TrainingFtueStepSlot(string FirstProduct, string SecondProduct, string ThirdProduct, bool Success, int DeltaExp, int DeltaYards)
{
    static readonly string[] randomProducts = ["progression", "energy_1", "hard_currency", "defence", "gift", "attack"];

    /// <summary>Missing cards and those named "random" are drawn now. Without any card the row has no outcome.</summary>
    public static TrainingFtueStepSlot Of(List<string> cards, bool success, int deltaExp, int deltaYards)
    {
        cards = [.. cards.Select(card => card.Trim()).Where(card => card.Length > 0)];
        return cards.Count == 0 ? new("", "", "", false, 0, 0) : new(Card(0), Card(1), Card(2), success, deltaExp, deltaYards);

        string Card(int index) => index < cards.Count && !cards[index].Contains("random") ? cards[index] : randomProducts[Chance.Int(0, randomProducts.Length)];
    }
}
