using Gridora.Core;
using Gridora.Login;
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
        var source = Managers.Get<StartupFlowManager>()?.loginFlow?.CurrentIdSource ?? IdSource.None;
        var items = new List<IListItemData>();
        var number = 0;
        foreach (var section in SettingsRows.Build(source, GR_GoogleSignIn.Instance is { IsLoggedIn: true }, Managers.Get<AudioManager>()?.IsEnabled() == true).GroupBy(row => row.Header))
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
