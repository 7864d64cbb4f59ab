namespace Gridora.Promotions;

/// <summary>An action whose outcome is not known yet, and the display type it was started from.</summary>
public sealed record WaitingAction(ActionConfig ActionConfig, DisplayType DisplayType)
{
    /// <summary>Set when the outcome was reported before the offer had been loaded.</summary>
    public bool? Outcome { get; init; }
}
