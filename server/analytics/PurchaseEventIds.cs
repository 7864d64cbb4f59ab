namespace Gridora.Server;

/// <summary>Numbers the purchase attempts, so that a shop visit's analytics event can refer to them.</summary>
[StoredAs("PurchaseEventIds")]
sealed class PurchaseEventIds : Record
{
    const string Only = "purchases";

    public ulong Last { get; set; }

    public static ulong Next(World world) => ++world.Records.GetOrAdd<PurchaseEventIds>(Only).Last;
}
