namespace Gridora.Platform;

/// <summary>Whether the billing service has started a purchase. The outcome follows in a callback in every case.</summary>
public enum PurchaseRequestResult { OK, Invalid, Unknown, NotAllowed, Error }
