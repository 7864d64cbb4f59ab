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

    protected override void OnPageShown(UIPage page) => UpdateFor(page);

    /// <summary>Also called by a page whose <see cref="UIPage.HasHeader"/> changes while it is open.</summary>
    public static void UpdateFor(UIPage page)
    {
        // Behind these pages the header keeps running, so that a level-up that it is showing, or has yet to show, is not lost.
        var isBehindPage = page is { MacroState: ClubState or MinigameState, HasHeader: false };
        // Enabling the canvas of a hidden header would make it visible and clickable.
        if (UIManager.Instance?.IsActiveInScene<UIHeader>() == true)
            UIWrapper.Header!.Canvas?.Enabled = !isBehindPage;
        if (page.HasHeader)
            UIWrapper.Show<UIHeader>()?.EnableHeader(UIHeader.MainId);
        else if (!isBehindPage)
            UIWrapper.Hide<UIHeader>();
        if (page.MacroState is LoginState)
            UIWrapper.Header?.DisableHeader();
    }

    /// <summary>A page may wait for the player's profile before it shows the header.</summary>
    void OnUserInfoReceive(UserInfoData profile)
    {
        if (UIWrapper.CurrentPage is { } page)
            OnPageShown(page);
    }
}
