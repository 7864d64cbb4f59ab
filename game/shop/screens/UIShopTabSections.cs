using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Shop;

/// <summary>The shop's tabs. The selected one shows its scroller and is stored as the tab to open.</summary>
public sealed class UIShopTabSections : UITabSections
{
    public Node energyScroller = null!;
    public Node hardCurrencyScroller = null!;
    public Node packsScroller = null!;

    protected override void OnTabSelected(UITab tab)
    {
        energyScroller.SetActive(tab.Index == UIShopPopup.EnergyTab);
        hardCurrencyScroller.SetActive(tab.Index == UIShopPopup.GoldTab);
        packsScroller.SetActive(tab.Index == UIShopPopup.PacksTab);
        Managers.Get<GR_NavigationManager>()?.SetShopActiveTab(tab.Index);
        base.OnTabSelected(tab);
    }
}
