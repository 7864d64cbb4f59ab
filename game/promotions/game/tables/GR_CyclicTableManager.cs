using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Promotions;

/// <summary>Relays a table's changes to its section, and drops the table's visuals when a new session starts.</summary>
public sealed class GR_CyclicTableManager : Component, IPromotionCyclicTableComponentManager
{
    public SimpleCyclicTable cyclicTableComponent = null!;
    public CallList removeCyclicTableAction = new();
    public CallList switchDisplayAction = new();

    bool removingTable;
    bool doNotDestroyOfferLayouts;

    public bool SwitchDisplay(Node holder, DisplayDirection direction)
    {
        if (!PromoManager.LayoutDelegate.CanShowPromotionDisplayForComponent(cyclicTableComponent))
            return false;
        switchDisplayAction.Invoke();
        return true;
    }

    public void RemoveTable()
    {
        if (removingTable)
            return;
        removingTable = true;
        PromoManager.LayoutDelegate.ComponentClosedDisplay(cyclicTableComponent);
        removeCyclicTableAction.Invoke();
        removingTable = false;
    }

    // The carousel has its own arrows.
    public void OnNextOfferButtonClick() { }

    public void OnPreviousOfferButtonClick() { }

    // Not the session reply itself: the new session may have loaded its visuals by the time that arrives here.
    protected override void OnCreated() => PlayerData.OnBeforeProcessUserInfo += OnNewSession;

    protected override void OnDestroyed() => PlayerData.OnBeforeProcessUserInfo -= OnNewSession;

    protected override void OnEnabled()
    {
        if (Managers.Get<NetworkTcpBaseManager>() is { } network)
            SubscribeUntilDisabled(() => network.OnDisconnection += OnDisconnection, () => network.OnDisconnection -= OnDisconnection);
    }

    void OnDisconnection(string reason) =>
        doNotDestroyOfferLayouts |= cyclicTableComponent.IsShowingDisplay && !reason.Equals("logout", StringComparison.OrdinalIgnoreCase);

    void OnNewSession()
    {
        if (!doNotDestroyOfferLayouts)
            cyclicTableComponent.DestroyOfferLayouts();
        doNotDestroyOfferLayouts = false;
    }
}
