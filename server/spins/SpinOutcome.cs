namespace Gridora.Server;

/// <summary>A row of the sheet "slotOutcomes". Its quantities are for one energy.</summary>
/// <param name="Count">How many of the three cards show <paramref name="Card"/>.</param>
/// <param name="Product">What is paid besides the yards; may be empty.</param>
sealed record SpinOutcome(string Id, int Weight, string Card, int Count, int Yards, string Product, int Quantity)
{
    public bool IsMinigame => Product is Throws.Product or Gifts.Product;

    public static SpinOutcome Read(SheetRow row) => new(
        row.Text("id"), Math.Max(0, row.Int("weight")), row.Text("card"), Math.Clamp(row.Int("count"), 1, SpinTable.CardsCount),
        Math.Max(0, row.Int("yards")), row.Text("product"), Math.Max(0, row.Int("quantity")));
}
