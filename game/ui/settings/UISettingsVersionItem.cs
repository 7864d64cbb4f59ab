using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>The last line of the settings: which game, server, machine and configuration this is.</summary>
public sealed class UISettingsVersionItem : UIBaseItem
{
    public LocalizedRichText description = null!;

    public override void Setup(IListItemData item, int index) => description.Text = VersionText();

    static string VersionText()
    {
        var configuration = Managers.Get<ConfigurationManager>()?.GetLocalVersion();
        return $"{Utils.General.VersionString} - {Utils.General.ClientVersion} - {GameAddresses.Server.Name} - {Device.Processor} (CFG:{configuration})";
    }
}
