/*
 * Builds the settings list when the popup starts to show, and again when a nickname update arrives
 * while it is enabled. Refresh groups the rows by header, puts a heading before each group and
 * hands the flat list to the adapter.
 */
using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>The game's settings, in one list with a heading for each section.</summary>
public sealed class UISettingsPopup : UIPopup
{
    public GenericListAdapter list = null!;

    public void Refresh()
    {
        if (!IsActive)
            return;
        var login = Managers.Get<StartupFlowManager>()?.loginFlow;
        // A missing manager or login flow counts as signed out or audio off, because null == true
        // is false.
        var rows = SettingsRows.Build(source => login?.IsSignedIn(source) == true, Managers.Get<AudioManager>()?.IsEnabled() == true);
        var items = new List<IListItemData>();
        // Runs on across sections and skips headings: sections of two and three rows get the
        // numbers 0, 1 and 2, 3, 4.
        var number = 0;
        foreach (var section in rows.GroupBy(row => row.Header))
        {
            items.Add(new ExtraItemData(section.Key, true, default));
            foreach (var data in section)
                items.Add(SettingsRow.Of(data, number++));
        }

        list.Initialize(items);
    }

    protected override void OnEnabled() => GR_PlayerData.OnNicknameUpdateReceived += Refresh;

    protected override void OnDisabled() => GR_PlayerData.OnNicknameUpdateReceived -= Refresh;

    protected override void OnShowStart() => Refresh();
}
