namespace Gridora.Promotions;

/// <summary>Higher types come first in the priority order.</summary>
public enum OfferType
{
    None = 0,
    Information = 50,
    TimeBased = 100,

    /// <summary>Shown automatically, and without waiting for a display component's cooldown.</summary>
    Triggered = 150,
}
