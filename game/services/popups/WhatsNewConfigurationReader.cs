using Gridora.Config;

namespace Gridora.Services;

public sealed class WhatsNewConfigurationReader : IConfigurationReader
{
    List<WhatsNewData> entries = [];

    public PrioritySortingOrder Priority => PrioritySortingOrder.TheHighest;

    public WhatsNewData? GetActiveWhatsNew() => entries.Find(entry => entry.IsActive());

    public void OnConfigFileParsed(IFileParser parser) => entries = [.. parser.GetEntries("whatsNew").Select(row => new WhatsNewData(row))];
}
