using System.Globalization;
using System.Text.Json;

namespace Gridora.Server;

/// <summary>One row of a configuration sheet. A cell that is missing or cannot be parsed yields the fallback.</summary>
sealed class SheetRow
{
    readonly Dictionary<string, JsonElement> cells = [];

    /// <param name="cells">Of cells with the same name, the last one counts.</param>
    public SheetRow(IEnumerable<(string Column, JsonElement Value)> cells)
    {
        foreach (var (column, value) in cells)
            this.cells[column] = Unwrap(value);
    }

    /// <summary>The raw cell, for nested JSON. Its kind is <see cref="JsonValueKind.Undefined"/> if it is missing.</summary>
    public JsonElement this[string column] => cells.GetValueOrDefault(column);

    public string Text(string column, string fallback = "") => this[column].ToString() is { Length: > 0 } text ? text : fallback;

    public int Int(string column, int fallback = 0) => Parse(Text(column), fallback);

    public double Double(string column, double fallback = 0) => Parse(Text(column), fallback);

    public bool Bool(string column, bool fallback = false) => Parse(Text(column), fallback);

    /// <summary>The items of an array cell. One that cannot be parsed yields the fallback, so that positions are kept.</summary>
    public IReadOnlyList<T> List<T>(string column, T fallback) where T : IParsable<T> =>
        this[column] is { ValueKind: JsonValueKind.Array } array ? [.. array.EnumerateArray().Select(item => Parse(item.ToString(), fallback))] : [];

    /// <summary>The positive amounts of a cell such as "wallet(energy=30,hard_currency=5)", or of an object of products and amounts.</summary>
    public IReadOnlyList<(string Product, int Amount)> Prizes(string column)
    {
        var pairs = this[column].ValueKind == JsonValueKind.Object
            ? this[column].EnumerateObject().Select(prize => new[] { prize.Name, prize.Value.ToString() })
            : Text(column).Replace("wallet(", "").Replace(")", "").Split(',').Select(piece => piece.Split('='));
        return [.. pairs.Where(pair => pair.Length > 1).Select(pair => (pair[0].Replace(" ", ""), Parse(pair[1], 0))).Where(prize => prize.Item2 > 0)];
    }

    static T Parse<T>(string text, T fallback) where T : IParsable<T> =>
        T.TryParse(text, CultureInfo.InvariantCulture, out var value) ? value : fallback;

    /// <summary>A cell may be wrapped, and may have a value per A/B test group. The server uses the default group.</summary>
    static JsonElement Unwrap(JsonElement cell)
    {
        foreach (var wrapper in new[] { "_value", "default" })
            if (cell.ValueKind == JsonValueKind.Object && cell.TryGetProperty(wrapper, out var inner))
                cell = inner;
        return cell;
    }
}
