/*
 * Turns the JSON text of a configuration file into row parsers for the configuration readers.
 * Instances come from Read, which keeps only the sheets below "gameConfig". GetEntries then wraps
 * the rows of the requested sheets anew on each call, and it logs and skips malformed content, so
 * that one bad row does not cost the others.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Reads a configuration file: one object, whose member "gameConfig" has a list of rows for each sheet.</summary>
public sealed class SpreadsheetFileParser : IFileParser
{
    readonly Dictionary<string, object?> data;
    readonly ConfigurationAbTests abTests;

    SpreadsheetFileParser(Dictionary<string, object?> data, ConfigurationAbTests abTests)
    {
        this.data = data;
        this.abTests = abTests;
    }

    /// <summary>Returns null if the text is not a valid configuration file.</summary>
    public static SpreadsheetFileParser? Read(string? text, ConfigurationAbTests abTests) =>
        Json.DeserializeMap(text, JsonNumbers.Long)?.GetValueOrDefault("gameConfig") is Dictionary<string, object?> sheets
            ? new SpreadsheetFileParser(sheets, abTests)
            : null;

    /// <summary>
    /// Entries follow the order of the sheet names, then of the rows; readers in which the last row
    /// wins rely on this. A skipped row still counts in the index passed to the later ones.
    /// </summary>
    public List<IEntryParser> GetEntries(params string[] sheets)
    {
        var entries = new List<IEntryParser>();
        foreach (var sheet in sheets)
            if (!data.TryGetValue(sheet, out var content))
                Log.Warning($"Sheet {sheet} was not found");
            else if (content is not List<object?> rows)
                Log.Warning($"Sheet {sheet} was not correctly formatted");
            else
                for (var i = 0; i < rows.Count; i++)
                    if (rows[i] is Dictionary<string, object?> row)
                        entries.Add(new SpreadsheetEntryParser(row, abTests, sheet, i));
                    else
                        Log.Warning($"Row {i} in sheet {sheet} was not correctly formatted");
        return entries;
    }
}
