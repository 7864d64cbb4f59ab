using System.Globalization;
using System.Text.Json;

namespace Gridora.Server;

/// <summary>Something to buy. The price is in gold; what costs money has its price in the store.</summary>
sealed record Offer(int Price, IReadOnlyList<(string Product, int Amount)> Goods);

/// <summary>
/// The configuration set that clients are given: the files themselves, and the few sheets that the server follows too.
/// A designer who changes a price in them has changed it on both sides.
/// </summary>
sealed class Content
{
    /// <summary>Clients download only versions above the one they bring along.</summary>
    const uint BuiltIn = 999;

    readonly string? folder;
    Dictionary<string, JsonElement[]> sheets;

    public Content(string? folder)
    {
        this.folder = folder;
        sheets = ReadSheets(Version);
    }

    public uint Version { get; private set; } = BuiltIn;

    public void Publish(uint version)
    {
        // First, because a set that cannot be read must not be announced.
        sheets = ReadSheets(version);
        Version = version;
    }

    /// <summary>A file of a version: from the version's own subfolder if it has one, else from the folder itself.</summary>
    public string? FindFile(string version, string name)
    {
        // Both come from an address, and must not lead out of the folder.
        if (folder == null || !version.All(char.IsAsciiDigit) || Path.GetFileName(name) != name) return null;
        var file = Path.Combine(FolderOf(version), name);
        return File.Exists(file) ? file : null;
    }

    public int ShopSetting(string key, int otherwise) => Setting("shopGeneralConfig", key, otherwise);

    public int GeneralSetting(string key, int otherwise) => Setting("generalConfig", key, otherwise);

    public string GeneralText(string key, string otherwise) =>
        Find("generalConfig", "k", key) is { } row && Text(row, "v") is { Length: > 0 } text ? text : otherwise;

    /// <summary>What a division pays on top.</summary>
    /// <param name="kind">How its columns begin.</param>
    public (string Product, int Amount) Bonus(uint division, string kind) =>
        Division(division) is { } row ? (Text(row, $"{kind}_id"), Math.Max(0, Number(row, $"{kind}_quantity", 0))) : ("", 0);

    /// <summary>Gold for a place at the end of a season; 0 for those that win none.</summary>
    public int PlacementPrize(uint division, int place) =>
        Division(division) is { } row && row.TryGetProperty("placement_rewards", out var prizes) && prizes.ValueKind == JsonValueKind.Array
        && place <= prizes.GetArrayLength() && int.TryParse(prizes[place - 1].ToString(), NumberStyles.None, CultureInfo.InvariantCulture, out var gold)
            ? gold : 0;

    /// <param name="purchaseType">What it is paid with, as the sheet calls it.</param>
    public Offer? Offer(string id, string purchaseType)
    {
        if (Find("purchasesList", "id", id) is not { } row || Text(row, "purchaseType") != purchaseType) return null;

        var goods = new List<(string, int)>();
        if (Find("purchasesExtraProducts", "id", id) is { } pack)
            for (var i = 1; i <= Number(pack, "numberOfProducts", 0); i++)
                goods.Add((Text(pack, $"bundleProductID{i}"), Number(pack, $"bundleProductAmount{i}", 0)));
        else
            goods.Add((Text(row, "productId"), Number(row, "amount", 0)));
        return new Offer(Math.Max(0, Number(row, "price", 0)), [.. goods.Where(good => good is { Item1: not "", Item2: > 0 })]);
    }

    JsonElement? Division(uint number) => Find("divisionsConfig", "division_tier", number.ToString(CultureInfo.InvariantCulture));

    int Setting(string sheet, string key, int otherwise) => Find(sheet, "k", key) is { } row ? Number(row, "v", otherwise) : otherwise;

    /// <summary>Of rows with the same key the last one counts.</summary>
    JsonElement? Find(string sheet, string column, string key) =>
        (sheets.GetValueOrDefault(sheet) ?? []).Cast<JsonElement?>().LastOrDefault(row => Text(row!.Value, column) == key);

    static int Number(JsonElement row, string column, int otherwise) =>
        int.TryParse(Text(row, column), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : otherwise;

    static string Text(JsonElement row, string column)
    {
        if (!row.TryGetProperty(column, out var cell)) return "";
        // A cell may be wrapped, and may differ by test group; the server knows no groups.
        foreach (var wrapping in new[] { "_value", "default" })
            if (cell.ValueKind == JsonValueKind.Object && cell.TryGetProperty(wrapping, out var inner)) cell = inner;
        return cell.ToString();
    }

    string FolderOf(string version) => Path.Combine(folder!, version) is var own && Directory.Exists(own) ? own : folder!;

    static JsonElement Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<JsonElement>(File.ReadAllBytes(file));
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{file} is no JSON: {error.Message}", error);
        }
    }

    Dictionary<string, JsonElement[]> ReadSheets(uint version)
    {
        if (folder == null) return [];
        foreach (var file in Directory.EnumerateFiles(FolderOf(version.ToString(CultureInfo.InvariantCulture)), "*.json"))
        {
            var root = Read(file);
            if (root.ValueKind == JsonValueKind.Object && root.TryGetProperty("gameConfig", out var config))
                return config.EnumerateObject().ToDictionary(sheet => sheet.Name, sheet => sheet.Value.EnumerateArray().ToArray());
        }
        return [];
    }
}
