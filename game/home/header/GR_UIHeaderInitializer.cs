using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>Shows the header on the pages that have one.</summary>
public sealed class GR_UIHeaderInitializer : UserInterfaceInitializer
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayerData.OnUserInfoReceive += OnUserInfoReceive;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        PlayerData.OnUserInfoReceive -= OnUserInfoReceive;
    }

    protected override void OnPageShown(UIPage page)
    {
        // Behind the club page the header keeps running, so that a level-up that it is showing is not cut short.
        var isBehindPage = page.MacroState is ClubState;
        UIManager.Instance?.TryGet<UIHeader>()?.Canvas?.Enabled = !isBehindPage;
        if (page.HasHeader)
            UIWrapper.Show<UIHeader>();
        else if (!isBehindPage)
            UIWrapper.Hide<UIHeader>();
    }

    /// <summary>A page may wait for the player's profile before it shows the header.</summary>
    void OnUserInfoReceive(UserInfoData profile)
    {
        if (UIWrapper.CurrentPage is { } page)
            OnPageShown(page);
    }
}
