using Gridora.Config;
using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>The last line of the settings: which game, server, machine and configuration this is.</summary>
public sealed class UISettingsVersionItem : UIBaseItem
{
    public LocalizedRichText description = null!;

    public override void Setup(IListItemData item, int index) => description.Text = SettingsRows.GetVersionText();
}
