using System.Globalization;
using Gridora.Config;

namespace Gridora.Services;

/// <summary>Passes the video limits to the news board, but only if all of them are present and valid.</summary>
public sealed class NewsfeedConfigurationReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.TheHighest;

    public void OnConfigFileParsed(IFileParser parser)
    {
        var values = new Dictionary<string, string>();
        foreach (var row in parser.GetEntries("newsfeedConfig"))
            values[row.GetString("k")] = row.GetString("v");

        int? Number(string key) => int.TryParse(values.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var number) ? number : null;
        if (Number("videoTimeoutSeconds") is { } timeout && Number("minimumRam") is { } ram && Number("minimumCpuCores") is { } cores
            && values.TryGetValue("minimumAndroidVersion", out var android) && values.TryGetValue("minimumIosVersion", out var ios))
            GR_Newsfeed.Instance?.SetConfiguration(new(timeout, ram, cores, android, ios));
    }
}
