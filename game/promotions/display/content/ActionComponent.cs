/*
 * Connects a button in an offer's layout to one action of that offer.
 * PromotionComponent.InstantiateLayout first applies the set data, which can choose the action id,
 * then hands over the component and last the offer, whose arrival draws the use count. A click
 * goes through ExecuteAction to ActionManager, and UpdateSlider redraws the count afterwards and
 * applies the limit.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>A button that runs one of the offer's actions and shows its uses. The layout wires the click to <see cref="ExecuteAction"/>.</summary>
public class ActionComponent : ReloadableComponent, IOfferDependent, IPromoSetTarget
{
    public string actionId = "";
    public Slider? sliderLimit;
    public Text? textLimit;
    public bool disableOnLimit;
    public bool destroyOnLimit;
    public string separator = "/";

    Offer? offer;
    IPromotionComponent? promotionComponent;

    public event Action<Offer>? OnBeforeActionExecution;

    public string ActionID => actionId;

    /// <summary>
    /// Looked up on the same node at first read and then kept, unless one has been assigned.
    /// </summary>
    public UIExtendedButton? Button { get => field ??= Get<UIExtendedButton>(); set; }

    public void SetActionId(string id) => actionId = id;

    public void SetPromotionComponent(IPromotionComponent? component) => promotionComponent = component;

    /// <summary>
    /// Accepts only SetActionId with a string and returns false for anything else. The count is not
    /// redrawn until the offer is set or the component reloads.
    /// </summary>
    public bool ApplySetOperation(string methodName, object value)
    {
        if (methodName != nameof(SetActionId) || value is not string id)
            return false;
        SetActionId(id);
        return true;
    }

    public virtual bool SetOffer(Offer? offer)
    {
        this.offer = offer;
        UpdateSlider();
        return offer is not null;
    }

    public void SetupData(ActionConfig action)
    {
        // The id must be in place before SetOffer, which looks the action up to draw the count. An
        // unknown offer name leaves the previous offer.
        actionId = action.ActionId;
        if (PromoSystem.Instance.GetOffer(action.OfferName) is { } owner)
            SetOffer(owner);
    }

    public override void ReloadComponent()
    {
        UpdateSlider();
        IsReady = true;
    }

    /// <summary>
    /// Does nothing until both the offer and the promotion component are set.
    /// </summary>
    [Callable]
    public void ExecuteAction()
    {
        if (offer is null || promotionComponent is null)
            return;
        if (!offer.Config.GetAction(actionId, out var action))
        {
            Log.Error($"Action with Action ID {actionId} doesn't exist.");
            return;
        }

        OnBeforeActionExecution?.Invoke(offer);
        ActionManager.ExecuteAction(action, offer, promotionComponent);
        UpdateSlider();
    }

    public void UpdateSlider()
    {
        // The action may have closed the display.
        if (offer is null || !this.Alive())
            return;
        if (!offer.Config.GetAction(actionId, out var action))
        {
            Log.Error($"Did not find an action with actionId: '{actionId}'");
            return;
        }

        var count = offer.GetActionCount(actionId);
        textLimit?.Content = $"{count}{separator}{action.ActionLimit}";
        if (sliderLimit is { } slider)
            (slider.Minimum, slider.Maximum, slider.WholeNumbers, slider.Value) = (0, Math.Max(0, action.ActionLimit), true, count);
        // A limit of 0 never disables or destroys. With a limit of 3, a count of 2 returns here
        // and a count of 3 goes on.
        if (action.ActionLimit == 0 || count < action.ActionLimit)
            return;
        if (disableOnLimit)
            Button?.Interactable = false;
        if (destroyOnLimit)
            Node.Destroy();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateSlider();
        if (offer is null)
            return;
        // A purchase succeeds long after the click.
        var success = $"ActionSuccess_{offer.Config.OfferName}_{actionId}";
        SubscribeUntilDisabled(
            () => PromoEventDispatcher.Instance.AddSubscriber(success, (_, _) => UpdateSlider(), this),
            () => PromoEventDispatcher.Instance.RemoveSubscriber(success, this));
    }
}
