using Gridora.Analytics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Shop;

/// <summary>Opens the shop on a tab when its button is pressed.</summary>
public sealed class UIRedirectToShop : Component
{
    public UIButtonWrapper? button;
    public int tab;

    /// <summary>The button's name in analytics, if its node's name does not identify it.</summary>
    public string? placement;

    public void SetActiveTab() => Managers.Get<GR_NavigationManager>()?.SetShopActiveTab(tab);

    public void OnButtonPressed()
    {
        if (SlotsManager.InterceptsNavigation())
            return;
        if (UIWrapper.CurrentPopup is UIShopPopup { IsActive: true } shop)
        {
            SetActiveTab();
            shop.Init();
            return;
        }

        if (Managers.Get<GR_TutorialManager>() is { IsAcademyHoldingPlayer: true })
            return;
        UIShopPopup.OpenTab(tab);
        GR_Analytics.Instance?.OnShopButtonPressed(placement ?? Node.Name);
    }

    protected override void OnCreated() => button?.AddListener(OnButtonPressed);
}
