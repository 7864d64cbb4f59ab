using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>A selectable language, or the entry for the device's language.</summary>
public sealed class LanguageData([Names(NamesAttribute.Text)] string description, string languageId, string flagId) : ListItemData
{
    public string Description { get; } = description;

    public string LanguageID { get; } = languageId;

    /// <summary>Empty for the device's language.</summary>
    public string FlagID { get; } = flagId;
}
