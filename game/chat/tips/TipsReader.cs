using Gridora.Config;

namespace Gridora.Chat;

/// <summary>Reads the tips that can appear in the chat.</summary>
public sealed class TipsReader : IConfigurationReader
{
    List<TipData> tips = [];

    public event Action? OnTipsConfigParsed;

    public PrioritySortingOrder Priority => PrioritySortingOrder.High;

    /// <summary>Returns a new list, from the sheet's last row to its first. Of two rows with one id, the later is used.</summary>
    public List<TipData> GetTipsData() => [.. tips];

    public void OnConfigFileParsed(IFileParser parser)
    {
        tips = [.. parser.GetEntries("chatTips").Select(row => new TipData(row)).Reverse().DistinctBy(tip => tip.Id)];
        OnTipsConfigParsed?.Invoke();
    }
}
