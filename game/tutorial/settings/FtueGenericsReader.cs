using System.Globalization;
using Gridora.Config;

namespace Gridora.Tutorial;

public sealed class FtueGenericsReader() : KeyValueReader("ftueGeneralConfig")
{
    /// <summary>What a card of the scripted gifting minigame offers, by its index.</summary>
    public (string ProductId, uint Quantity) GetGiftProduct(int index) =>
        GetValue(string.Concat("ftueGiftOption", index + 1))?.GetValue("v") is Dictionary<string, object?> { Count: > 0 } cell
        && uint.TryParse(Convert.ToString(cell.First().Value, CultureInfo.InvariantCulture), out var quantity)
            ? (cell.First().Key, quantity)
            : ("xp", 50);
}
