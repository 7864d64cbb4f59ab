namespace Gridora.Core;

/// <summary>The goods in a player's wallet.</summary>
public enum Product
{
    None,
    Experience,
    Energy,
    HardCurrency,
    Progression,
    Defence,
    Gift,
    Attack,
    SeasonTrackPoints,
    Level,
}
