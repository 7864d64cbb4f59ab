/*
 * Collects the purchase ids and the entry point of one shop visit and turns them into a shop_visit
 * event. Timing and recovery after a quit come from VisitData, which calls Reset when a visit
 * starts, CopyFields when it stores or restores one, and Send for a recovered one. Placement and
 * the ids therefore have to be set after StartVisit, or they are cleared.
 */
namespace Gridora.Analytics;

/// <summary>A visit to the shop, with the server's ids of the purchases made during it.</summary>
public sealed class ShopVisitData() : VisitData("ShopVisit")
{
    List<ulong> inAppPurchaseEventIds = [];
    List<ulong> virtualPurchaseEventIds = [];

    /// <summary>The screen from which the shop was opened.</summary>
    public string Placement = "";

    public int SecondsToLive;

    /// <summary>Takes the name of the button that opened the shop, and returns its kind.</summary>
    public string ShopButtonPlacement { get => DecodeShopButtonPlacement(field); set; } = "";

    /// <summary>
    /// The first matching case wins, so "GemsShopButton" gives "shop_button" and not
    /// "currency_bar". A name that matches no case is returned unchanged.
    /// </summary>
    public static string DecodeShopButtonPlacement(string? name) => name switch
    {
        null => "",
        _ when name.Contains("ShopButton") => "shop_button",
        _ when name.StartsWith("Energy", StringComparison.Ordinal) || name.StartsWith("Gems", StringComparison.Ordinal) => "currency_bar",
        _ when name.Contains("SlotsPage") => "attack_button",
        _ => name,
    };

    public void OnInAppPurchaseEvent(ulong id) => AddOnce(inAppPurchaseEventIds, id);

    public void OnVirtualPurchaseEvent(ulong id) => AddOnce(virtualPurchaseEventIds, id);

    /// <summary>
    /// Assigns new lists, because emptying the old ones would also empty them for an event that
    /// still holds them.
    /// </summary>
    public override void Reset()
    {
        (inAppPurchaseEventIds, virtualPurchaseEventIds, Placement) = ([], [], "");
        base.Reset();
    }

    public override void Send() => new OrbiskEvent("shop_visit")
    {
        ["duration"] = VisitTimeSeconds,
        ["placement"] = Placement,
        ["seconds_to_live"] = SecondsToLive,
        ["shop_button_placement"] = ShopButtonPlacement,
        ["in_app_purchase_event_ids"] = inAppPurchaseEventIds,
        ["virtual_purchase_event_ids"] = virtualPurchaseEventIds,
    }.Queue();

    protected override void CopyFields(StoredFields fields)
    {
        fields.Copy("Placement", ref Placement);
        fields.Copy("SecondsToLive", ref SecondsToLive);
        fields.Copy("InAppPurchaseEventIds", ref inAppPurchaseEventIds);
        fields.Copy("VirtualPurchaseEventIds", ref virtualPurchaseEventIds);
    }

    static void AddOnce(List<ulong> ids, ulong id)
    {
        if (!ids.Contains(id))
            ids.Add(id);
    }
}
