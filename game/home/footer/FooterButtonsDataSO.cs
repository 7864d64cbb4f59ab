using Gridora.Engine;

namespace Gridora.Home;

[Data]
public sealed record FooterButtonData(string Tag, UIFooterButtonBase Preset);

/// <summary>The buttons of a footer, from left to right.</summary>
[Data]
public sealed class FooterButtonsDataSO
{
    public List<FooterButtonData> data = [];

    public IReadOnlyList<FooterButtonData> GetButtonsData() => data;

    /// <summary>Null for an index out of range.</summary>
    public FooterButtonData? GetButtonData(int id) => data.ElementAtOrDefault(id);

    public FooterButtonData? GetButtonData(Enum? id) => id is null ? null : GetButtonData(Convert.ToInt32(id));
}
