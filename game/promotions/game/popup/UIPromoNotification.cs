/*
 * Shows a number on the shop's badge: the active offers with a bubble, plus one for free gold.
 * Changes to the interface, the free gold time or the offers call Refresh, as does enabling, and
 * each call starts a routine that counts at the end of the frame. The subscriptions end when the
 * component is disabled.
 */
using System.Collections;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Promotions;

/// <summary>The shop's badge. It counts the active offers that have a bubble, and the free gold.</summary>
public sealed class UIPromoNotification : Component
{
    public Node notificationGO = null!;
    public LocalizedRichText notificationCount = null!;

    public static int VisibleAndActivePromosCount => GR_PromoManager.Instance?.TotalActiveAndWithBubbleOffers ?? 0;

    public static bool IsFreeGoldAvailable => Shop.UIFreeGoldNotification.IsFreeGoldAvailable;

    public void Refresh() => StartRoutine(RefreshAtEndOfFrame());

    protected override void OnEnabled()
    {
        // Held in a local so that the offer handlers are removed from the same instance they were
        // added to.
        var promos = GR_PromoManager.Instance;
        SubscribeUntilDisabled(() => UIWrapper.OnChangeDetected += Refresh, () => UIWrapper.OnChangeDetected -= Refresh);
        SubscribeUntilDisabled(() => GR_PlayerData.OnFreeGoldTimeUpdated += Refresh, () => GR_PlayerData.OnFreeGoldTimeUpdated -= Refresh);
        SubscribeUntilDisabled(() => promos?.OnOfferActivatedAction += OnOfferChanged, () => promos?.OnOfferActivatedAction -= OnOfferChanged);
        SubscribeUntilDisabled(() => promos?.OnOfferDeactivatedAction += OnOfferChanged, () => promos?.OnOfferDeactivatedAction -= OnOfferChanged);
        Refresh();
    }

    void OnOfferChanged(OfferConfig offer) => Refresh();

    IEnumerator RefreshAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        // The player data is empty meanwhile.
        if (Managers.Get<ReconnectionManager>() is { IsReconnecting: true })
            yield break;
        // Two offers and free gold give 3. While reconnecting this isn't reached, so the last
        // number stays.
        var count = VisibleAndActivePromosCount + (IsFreeGoldAvailable ? 1 : 0);
        notificationCount.Text = $"{count}";
        // A tutorial in progress hides the badge whatever the count.
        notificationGO.SetActive(count > 0 && Managers.Get<ITutorial>() is not { IsInProgress: true });
    }
}
