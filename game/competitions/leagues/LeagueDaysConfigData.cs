namespace Gridora.Competitions;

/// <summary>The text id for a day type, which is given by its name in the protocol.</summary>
public sealed record LeagueDaysConfigData(string LeagueDayType, string LeagueDayTextId);
