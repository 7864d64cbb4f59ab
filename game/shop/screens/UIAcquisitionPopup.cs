using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Player;
using Gridora.Promotions;
using Gridora.Rewards;
using Gridora.Ui;
using Varnu.Lobby;

namespace Gridora.Shop;

/// <summary>Shows what a purchase granted. The wallet already holds the goods; confirming flies them to the header.</summary>
public sealed class UIAcquisitionPopup : UIPopup
{
    public RewardFrame frame = null!;
    public UIButtonWrapper confirmButton = null!;

    /// <summary>Experience, energy and gold, in the order in which they fly.</summary>
    public List<UIAcquisitionItem> items = [];

    /// <summary>Replaces the items for a purchase without such goods, like the gold pass.</summary>
    public Node noGoods = null!;

    /// <summary>Of all purchases since the last confirmation.</summary>
    WalletUpdates? unconfirmed;
    bool isFlying;

    /// <summary>A purchase that is restored at login waits for the home page.</summary>
    public override bool CanBeTriggered => UIWrapper.CurrentPage is not (null or UILoginPage or UIDailyRewardsPage);

    public override bool MustBeAnswered => !IsConfirmed;

    bool IsConfirmed => !confirmButton.Node.ActiveSelf;

    static CurrencyFeedbackManager? Feedback => Managers.Get<CurrencyFeedbackManager>();

    /// <summary>Shows a purchase together with those that the player has not confirmed yet, such as others restored at login.</summary>
    public static void Open(WalletUpdates? updates)
    {
        if (UIManager.Instance?.Get<UIAcquisitionPopup>() is not { } popup)
            return;
        if (popup.unconfirmed is null || !UIWrapper.IsOpenOrQueued<UIAcquisitionPopup>() || (popup.IsActive && popup.IsConfirmed))
            popup.unconfirmed = new();
        popup.unconfirmed.Updates.AddRange(updates?.Updates ?? []);
        UIWrapper.OpenPopup<UIAcquisitionPopup>(opened => opened.Setup(opened.unconfirmed));
    }

    /// <summary>Negative changes, such as the price, are not shown.</summary>
    public void Setup(WalletUpdates? updates)
    {
        var gains = (updates?.Updates ?? []).Where(update => update.DeltaAmount > 0).ToLookup(update => update.ProductId.ConvertToProduct());
        foreach (var item in items)
            item.Setup((uint)gains[item.productId.ConvertToProduct()].Sum(update => update.DeltaAmount));
        noGoods.SetActive(items.TrueForAll(item => item.Amount == 0));
    }

    public override void OnCloseButton()
    {
        if (IsAnimating || IsConfirmed)
            return;
        frame.Lock();
        foreach (var item in items.Where(item => item.Amount > 0))
            Feedback?.AddCurrency(item.Amount, item.productId, item.GetIconPosition(), CurrencyFeedbackType.FullAnimation);
        isFlying = Feedback is { AllCurrencyIsCollected: false };
        if (isFlying)
            UIWrapper.Header?.SetAnimSortOrder();
        else
            UIWrapper.ClosePopup(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        confirmButton.AddListener(OnCloseButton);
    }

    protected override void OnShowStart()
    {
        frame.Reset(canClose: false);
        frame.Celebrate("acquisition_title", Occasion.Victory);
    }

    protected override void OnShowEnd() => GR_PromoEvents.TriggerAcquisitionPopupEvent(shown: true);

    protected override void OnHideEnd() => GR_PromoEvents.TriggerAcquisitionPopupEvent(shown: false);

    protected override void OnUpdate()
    {
        if (isFlying && Feedback is not { AllCurrencyIsCollected: false })
            UIWrapper.ClosePopup(this);
    }

    protected override void OnHideStart()
    {
        if (isFlying)
            UIWrapper.Header?.SetDefaultSortOrder();
        isFlying = false;
    }
}
