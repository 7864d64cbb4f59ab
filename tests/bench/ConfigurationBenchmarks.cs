/*
 * Times the parsing of a generated configuration together with the typed reading of its cells.
 * Write builds the JSON text once, outside the timed part, and Read goes through it sheet by
 * sheet.
 */
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Tests.Bench;

/// <summary>Measures the cost of loading a new configuration while the game is running.</summary>
static class ConfigurationBenchmarks
{
    const int Sheets = 40;
    const int Rows = 5000;

    public static Benchmark[] All { get; } =
    [
        new("ms to read a configuration of 40 sheets and 5,000 rows", 100, () =>
        {
            var file = Write();
            return Stopwatches.Milliseconds(() => Read(file));
        }),
    ];

    /// <summary>
    /// The rows are spread evenly: 5,000 over 40 sheets gives 125 in each, numbered from 0 again in
    /// every sheet.
    /// </summary>
    static string Write() => Json.Serialize(new Dictionary<string, object?>
    {
        ["gameConfig"] = Enumerable.Range(0, Sheets).ToDictionary(
            sheet => $"sheet{sheet}", _ => Enumerable.Range(0, Rows / Sheets).Select(WriteRow).ToList()),
    });

    static Dictionary<string, object?> WriteRow(int row) => new()
    {
        ["id"] = $"row_{row}", ["price"] = row * 3, ["amount"] = row, ["share"] = row / 7.0, ["isNew"] = row % 2 == 0,
        ["title"] = $"title_of_row_{row}", ["image"] = "1,2,3", ["tag"] = "",
    };

    /// <summary>Reads every cell of every row, as the configuration readers do.</summary>
    static void Read(string text)
    {
        var file = SpreadsheetFileParser.Read(text, new ConfigurationAbTests())!;
        // Adding up the values uses each result, and a total of zero reveals that no rows were
        // found, in which case the time would mean nothing.
        var cells = 0;
        for (var sheet = 0; sheet < Sheets; sheet++)
            foreach (var row in file.GetEntries($"sheet{sheet}"))
            {
                cells += row.GetInt("price") + row.GetInt("amount") + (int)row.GetFloat("share") + (row.GetBool("isNew") ? 1 : 0);
                cells += row.GetIntList("image").Count + row.GetString("id").Length + row.GetString("title").Length + row.GetString("tag").Length;
            }

        if (cells == 0)
            throw new InvalidOperationException("Nothing was read");
    }
}
