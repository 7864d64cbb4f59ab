namespace Gridora.Player;

/// <summary>The goods that are seen flying to where they are counted.</summary>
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
    /// <summary>The goods fly.</summary>
    FullAnimation,

    /// <summary>Nothing flies, but the number goes up in steps.</summary>
    ReceiverAnimationOnly,

    /// <summary>The number changes at once.</summary>
    Instant,
}
