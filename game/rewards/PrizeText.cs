using System.Globalization;
using Gridora.Config;

namespace Gridora.Rewards;

/// <summary>
/// Reads a sheet cell that lists prizes: a text such as "wallet(energy=30,hard_currency=5)", or an object of product ids and amounts.
/// Entries without a positive amount are dropped.
/// </summary>
public static class PrizeText
{
    public static List<(string ProductId, int Amount)> Read(IEntryParser row, string column) => row.GetValue(column) switch
    {
        Dictionary<string, object?> amounts => RewardReader(amounts),
        var text => RewardSplitter($"{text}"),
    };

    public static List<(string ProductId, int Amount)> RewardSplitter(string text) =>
    [
        .. from piece in text.Replace("wallet(", "").Replace(")", "").Split(',')
           let parts = piece.Split('=')
           let amount = int.TryParse(parts.ElementAtOrDefault(1), CultureInfo.InvariantCulture, out var number) ? number : 0
           where amount > 0
           select (parts[0].Replace(" ", ""), amount),
    ];

    public static List<(string ProductId, int Amount)> RewardReader(IReadOnlyDictionary<string, object?> amounts) =>
        [.. amounts.Where(entry => entry.Value is long and > 0 and <= int.MaxValue).Select(entry => (entry.Key, (int)(long)entry.Value!))];
}
