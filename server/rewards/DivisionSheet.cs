namespace Gridora.Server;

/// <summary>Reads how many clubs each division promotes, and what it pays.</summary>
static class DivisionSheet
{
    public static int Promoted(this Content content, uint division) => Row(content, division)?.Int("promotion_requirement") ?? 3;

    /// <param name="kind">The prefix of the bonus's columns, such as "matchbonus".</param>
    public static (string Product, int Amount) Bonus(this Content content, uint division, string kind) =>
        Row(content, division) is { } row ? (row.Text($"{kind}_id"), Math.Max(0, row.Int($"{kind}_quantity"))) : ("", 0);

    /// <summary>Gold for a final place, counted from 1; 0 for places without a prize.</summary>
    public static int PlacementPrize(this Content content, uint division, int place) =>
        Math.Max(0, Row(content, division)?.List("placement_rewards", 0).ElementAtOrDefault(place - 1) ?? 0);

    static SheetRow? Row(Content content, uint division) => content.Find("divisionsConfig", "division_tier", division.ToString());
}
