namespace Gridora.Engine;

/// <summary>A scheduled local notification.</summary>
/// <param name="Id">Scheduling another reminder with the same id replaces this one.</param>
/// <param name="Due">The time in UTC.</param>
/// <param name="Payload">Passed to the game when it is opened from this reminder.</param>
public sealed record Reminder(int Id, DateTime Due, string Title, string Text, string Payload = "", bool IsShown = false);
