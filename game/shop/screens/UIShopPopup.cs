using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.SeasonPass;
using Gridora.Ui;

namespace Gridora.Shop;

/// <summary>The shop. It opens on the tab stored in <see cref="GR_NavigationManager"/>.</summary>
public sealed partial class UIShopPopup : UIPopup, GR_InAppsPricesRefreshListener
{
    public enum Event { OnFreeGoldCollectButtonClick }

    public const int EnergyTab = 0;
    public const int GoldTab = 1;
    public const int PacksTab = 2;

    public UIShopTabSections tabHandler = null!;
    public List<UIShopProductItem> products = [];
    public UIHeaderCounter[] counters = [];

    /// <summary>The holder of the promotions' displays.</summary>
    public Node promoSystemDisplayGO = null!;
    public UIShopOfferSection offerSection = null!;
    public Node packsTab = null!;
    public Node packsRibbon = null!;

    public UIShopTabSections TabsHandler => tabHandler;

    /// <summary>Whether the shop is the top popup and shows its energy tab.</summary>
    public static bool IsShowingEnergy => UIWrapper.CurrentPopup is UIShopPopup && StoredTab == EnergyTab;

    static int StoredTab
    {
        get => Managers.Get<GR_NavigationManager>()?.GetShopActiveTab() ?? EnergyTab;
        set => Managers.Get<GR_NavigationManager>()?.SetShopActiveTab(value);
    }

    /// <summary>Opens the shop on a tab, or switches to it if the shop is open.</summary>
    public static void OpenTab(int tab)
    {
        if (UIWrapper.CurrentPopup is UIShopPopup { IsActive: true } shop)
        {
            StoredTab = tab;
            shop.Init();
            return;
        }

        // Closing resets the stored tab, so it must come first.
        UIWrapper.ClosePopup<UIShopPopup>();
        StoredTab = tab;
        UIWrapper.OpenPopup<UIShopPopup>();
    }

    /// <summary>Shows the stored tab, or the energy tab if that one is hidden.</summary>
    public void Init()
    {
        var hasPacks = GR_LayoutDelegate.IsShopPackSectionVisible && UIShopPacksSection.RibbonIsVisible;
        var tab = Math.Clamp(StoredTab, EnergyTab, PacksTab);
        tabHandler.SetInitialSelection(tab == PacksTab && !hasPacks ? EnergyTab : tab);
        EnablePacksTab(hasPacks);
        offerSection.SelectFirstShownPromoBanner();
    }

    /// <summary>Lets the products that an offer has replaced pulse, because the player may be looking at their tab already.</summary>
    public void PointOutOffers()
    {
        foreach (var product in products.Where(product => product.IsReplacedByOffer))
            product.Get<ClipPlayer>()?.Play();
    }

    public void EnablePacksTab(bool enable)
    {
        packsTab.SetActive(enable);
        packsRibbon.SetActive(enable && UIShopPacksSection.RibbonIsVisible);
    }

    public void RefreshPrices()
    {
        foreach (var product in products)
            product.Refresh();
        purchasePassButton.EnableIfPassIsAvailable();
    }

    /// <summary>The reply to a purchase may have been lost, and with it the animation that counts the goods.</summary>
    public override void OnRefresh()
    {
        foreach (var counter in counters)
            counter.Setup(null);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        goldFreeProduct.collectButton.AddListener(CollectFreeGold);
        purchasePassButton.AddListener(UIWrapper.OpenPopup<UISeasonUpsellingPopup>);
        tutorialDarkPanel.AddListener(CloseTutorialBalloon);
    }

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => PlayerData.OnUserWalletUpdate += OnWalletChanged, () => PlayerData.OnUserWalletUpdate -= OnWalletChanged);
        SubscribeUntilDisabled(() => GR_PlayerData.OnFreeGoldTimeUpdated += UpdateFreeGold, () => GR_PlayerData.OnFreeGoldTimeUpdated -= UpdateFreeGold);
        SubscribeUntilDisabled(() => GR_PlayerData.OnFreeEnergyTimeUpdated += OnRefill, () => GR_PlayerData.OnFreeEnergyTimeUpdated -= OnRefill);
        SubscribeUntilDisabled(() => tabHandler.OnTabButtonPressed += UpdateFreeProducts, () => tabHandler.OnTabButtonPressed -= UpdateFreeProducts);
        this.FollowPrices();
        var changes = GR_PromoStoreChanges.Instance;
        SubscribeUntilDisabled(() => changes?.OnStoreChangesRefresh += RefreshPrices, () => changes?.OnStoreChangesRefresh -= RefreshPrices);
    }

    protected override void OnShowStart()
    {
        promoSystemDisplayGO.SetActive(true);
        Init();
        foreach (var product in products)
            product.Setup();
        // Prices may have arrived while the shop was closed.
        RefreshPrices();
        UpdateFreeGold();
        UpdateFreeEnergy();
        HandleTutorial();
        SetupSeasonPassSection();
    }

    protected override void OnHideStart()
    {
        promoSystemDisplayGO.SetActive(false);
        StoredTab = EnergyTab;
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused && IsOn)
            UpdateFreeProducts(StoredTab);
    }
}
