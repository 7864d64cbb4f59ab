namespace Gridora.Promotions;

/// <summary>An action whose outcome is not known yet, and the display type it was started from.</summary>
public sealed record WaitingAction(ActionConfig ActionConfig, DisplayType DisplayType);
