using System.Globalization;
using System.Text.Json;

namespace Gridora.Server;

/// <summary>
/// The configuration served to clients: the files, and their sheets for the server's own rules.
/// A value changed in a sheet therefore changes on both sides.
/// </summary>
sealed class Content
{
    /// <summary>The version shipped with the client, which downloads only higher ones.</summary>
    const uint BuiltIn = 999;

    readonly string? folder;
    Dictionary<string, SheetRow[]> sheets;

    public Content(string? folder)
    {
        this.folder = folder;
        sheets = ReadSheets(Version);
        General = Settings("generalConfig");
    }

    public uint Version { get; private set; } = BuiltIn;

    /// <summary>The settings that belong to no single feature.</summary>
    public SheetRow General { get; private set; }

    public void Publish(uint version)
    {
        // Read first: a version that fails to load must not be announced.
        sheets = ReadSheets(version);
        General = Settings("generalConfig");
        Version = version;
    }

    /// <summary>A file of a version: from the version's own subfolder if it has one, else from the folder itself.</summary>
    public string? FindFile(string version, string name)
    {
        // Both values come from a URL; reject path traversal.
        if (folder == null || !version.All(char.IsAsciiDigit) || Path.GetFileName(name) != name)
            return null;
        var file = Path.Combine(FolderOf(version), name);
        return File.Exists(file) ? file : null;
    }

    /// <summary>The rows of a sheet; none if it is missing. Do not cache them: a new version can be published at any time.</summary>
    public IReadOnlyList<SheetRow> Rows(string sheet) => sheets.GetValueOrDefault(sheet) ?? [];

    /// <summary>The last row that has the key in the column.</summary>
    public SheetRow? Find(string sheet, string column, string key) => Rows(sheet).LastOrDefault(row => row.Text(column) == key);

    /// <summary>A key-value sheet (columns "k" and "v") as one row whose columns are the keys.</summary>
    public SheetRow Settings(string sheet) => new(Rows(sheet).Select(row => (row.Text("k"), row["v"])));

    string FolderOf(string version) => Path.Combine(folder!, version) is var own && Directory.Exists(own) ? own : folder!;

    static SheetRow[] ReadRows(JsonElement sheet) =>
        [.. sheet.EnumerateArray().Where(row => row.ValueKind == JsonValueKind.Object)
            .Select(row => new SheetRow(row.EnumerateObject().Select(cell => (cell.Name, cell.Value))))];

    static JsonElement Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<JsonElement>(File.ReadAllBytes(file));
        }
        catch (JsonException error)
        {
            throw new InvalidDataException($"{file} is not valid JSON: {error.Message}", error);
        }
    }

    Dictionary<string, SheetRow[]> ReadSheets(uint version)
    {
        if (folder == null)
            return [];
        foreach (var file in Directory.EnumerateFiles(FolderOf(version.ToString(CultureInfo.InvariantCulture)), "*.json"))
        {
            var root = Read(file);
            if (root.ValueKind == JsonValueKind.Object && root.TryGetProperty("gameConfig", out var config))
                return config.EnumerateObject().ToDictionary(sheet => sheet.Name, sheet => ReadRows(sheet.Value));
        }
        return [];
    }
}
