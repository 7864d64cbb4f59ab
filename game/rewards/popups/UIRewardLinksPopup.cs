/*
 * Shows what came of a reward link and, for a used or expired one, can offer shop goods in its
 * place. OpenIfReady opens the popup and hands the result to Setup, which stores it in currentData
 * and sets texts and controls from its status. The frame's button and the OK button both lead to
 * OnCloseButton, which closes at once or first runs CollectReward. A running collectRoutine marks
 * the result as answered. The tutorial panel stays hidden from the start of showing until the
 * popup has gone.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Services;
using Gridora.Shop;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>The goods of a reward link. For a link that was used or has expired, it suggests the shop instead.</summary>
public sealed class UIRewardLinksPopup : UIPopup
{
    const float DelayBeforePopupClose = 2;

    public RewardFrame frame = null!;
    public LocalizedRichText firstDescription = null!;
    public LocalizedRichText secondDescription = null!;
    public RewardTile claimReward = null!;
    public Node separatorGo = null!;
    public Node suggestedEnergyGo = null!;
    public Node suggestedGoldGo = null!;
    public List<UIShopProductItem> suggestedEnergyProducts = [];
    public List<UIShopProductItem> suggestedGoldProducts = [];
    public UIButtonWrapper shopButton = null!;
    public UIButtonWrapper okButton = null!;

    RewardLinkData? currentData;
    Routine? collectRoutine;

    public override bool CanBeTriggered => UIWrapper.CurrentPopup is not (UIWaitingForReconnectionPopup or UIWelcomePopup);

    /// <summary>The result of a link is told only once.</summary>
    public override bool MustBeAnswered => currentData is not null && collectRoutine is null;

    /// <summary>
    /// A negative quantity counts as no goods, so closing then skips the flight, while a quantity
    /// of 0 still plays it. Without data this is false.
    /// </summary>
    bool HasGoods => currentData is { Status: RewardLinkStatus.Claimable, Quantity: >= 0 };

    /// <summary>Opens the result of a link, if there is one. While the popup has to wait, a newer result replaces it.</summary>
    public static void OpenIfReady()
    {
        // The result is taken inside the callback, so the popup gets the one that is current when
        // the callback runs.
        if (Managers.Get<AppLinksManager>() is { } links && links.IsRewardLinkDataReady())
            UIWrapper.OpenPopup<UIRewardLinksPopup>(popup => popup.Setup(links.RequestAndResetRewardLinkData()));
    }

    /// <summary>Closes the popup if there is no result.</summary>
    public void Setup(RewardLinkData? data)
    {
        currentData = data;
        if (data is null)
        {
            UIWrapper.ClosePopup(this);
            return;
        }

        SetDescriptions(data);
        SetComponents(data);
    }

    /// <summary>The link's goods are already in the wallet; closing the popup only lets them fly to the header.</summary>
    public override void OnCloseButton()
    {
        // Once the flight has started, further presses change nothing, because the routine is kept
        // and closes the popup itself.
        if (!HasGoods)
            UIWrapper.ClosePopup(this);
        else
            collectRoutine ??= StartRoutine(CollectReward());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        frame.button.AddListener(OnCloseButton);
        okButton.AddListener(OnCloseButton);
        shopButton.AddListener(Signal_OnShopButtonClick);
    }

    protected override void OnShowStart()
    {
        // A routine kept from the last showing would make OnCloseButton ignore every press for a
        // link with goods.
        collectRoutine = null;
        // Reset hides the title and the celebration, and Celebrate turns them on again, so Setup
        // has to run after this for them to be seen.
        frame.Reset();
        GR_TutorialManager.Running?.HidePanel();
    }

    protected override void OnHideEnd() => GR_TutorialManager.Running?.RestorePanelWithCurrentStep();

    void SetDescriptions(RewardLinkData data)
    {
        // A product can bring its own title: the id "energy" looks for the text "energy_header"
        // and falls back to the generic title if there is none.
        var hasOwnTitle = Managers.Get<LocalizationManager>()?.TryGetLocalizedText($"{data.ProductId}_header", out _) == true;
        frame.Celebrate(hasOwnTitle ? $"{data.ProductId}_header" : "generic_reward_header", data.Status == RewardLinkStatus.Claimable ? Occasion.Gift : Occasion.Nothing);
        firstDescription.Text = "";
        firstDescription.SetLocalizationId(data.Status switch
        {
            RewardLinkStatus.Claimable => "rewarded_links_description_1",
            RewardLinkStatus.Claimed => "rewarded_links_description_2",
            RewardLinkStatus.Expired => "rewarded_links_description_3",
            _ => "",
        });
        secondDescription.GenericTextReplacement($"product_{data.ProductId}", isLocalID: true);
    }

    void SetComponents(RewardLinkData data)
    {
        var isClaimable = data.Status == RewardLinkStatus.Claimable;
        var isSuggesting = data.Status is RewardLinkStatus.Claimed or RewardLinkStatus.Expired && GR_TutorialManager.Running is null;
        // None keeps both product rows hidden. A claimed energy link outside the tutorial shows
        // the separator, the energy row and the shop button; during the tutorial the same link
        // shows only the OK button.
        var suggested = isSuggesting ? data.ProductId.ConvertToProduct() : Product.None;
        var hasProducts = suggested is Product.Energy or Product.HardCurrency;
        separatorGo.SetActive(isSuggesting);
        secondDescription.Node.SetActive(hasProducts);
        suggestedEnergyGo.SetActive(suggested == Product.Energy);
        suggestedGoldGo.SetActive(suggested == Product.HardCurrency);
        if (hasProducts)
            (suggested == Product.Energy ? suggestedEnergyProducts : suggestedGoldProducts).ForEach(tile => tile.Setup());
        shopButton.Node.SetActive(!isClaimable && GR_TutorialManager.Running is null);
        okButton.Node.SetActive(!isClaimable && !isSuggesting);
        frame.button.Node.SetActive(isClaimable);
        claimReward.Node.SetActive(false);
        // The quantity is clamped before the cast, so -1 shows as 0 instead of wrapping to
        // 4294967295.
        if (isClaimable)
            claimReward.Show(data.ProductId, (uint)Math.Max(0, data.Quantity));
        frame.Resize(UIRewardLinksPopupLayout.HeightFor(isClaimable, hasProducts));
    }

    IEnumerator CollectReward()
    {
        frame.Lock();
        claimReward.Fly();
        yield return Wait.Seconds(DelayBeforePopupClose);
        UIWrapper.ClosePopup(this);
    }

    void Signal_OnShopButtonClick()
    {
        UIWrapper.OpenPopup<UIShopPopup>();
        UIWrapper.ClosePopup(this);
    }
}
