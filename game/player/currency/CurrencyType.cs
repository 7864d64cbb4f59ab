namespace Gridora.Player;

/// <summary>The currencies that have a fly-to-counter animation.</summary>
public enum CurrencyType
{
    Exp,
    Hard,
    Energy,
    Defence,
    Progression,
    None,
}

public enum CurrencyFeedbackType
{
    /// <summary>Icons fly to the counter.</summary>
    FullAnimation,

    /// <summary>No icons are shown, but the counter goes up in steps.</summary>
    ReceiverAnimationOnly,

    /// <summary>The counter changes at once.</summary>
    Instant,
}
