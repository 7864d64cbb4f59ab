using Gridora.Config;
using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>The last settings row, which identifies the game version, server, machine and configuration.</summary>
public sealed class UISettingsVersionItem : UIBaseItem
{
    public LocalizedRichText description = null!;

    public override void Setup(IListItemData item, int index)
    {
        description.suffix = new LocalizationText(" " + SettingsRows.GetVersionText());
        description.SetLocalizationId(((SettingsRow)item).Data.Description, forceLocalizeNow: true);
    }
}
