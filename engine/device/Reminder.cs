namespace Gridora.Engine;

/// <summary>A line to the player at a later time.</summary>
/// <param name="Id">A later reminder with the same one takes its place.</param>
/// <param name="Due">The time in UTC.</param>
/// <param name="Payload">For the game, when it is opened from this reminder.</param>
public sealed record Reminder(int Id, DateTime Due, string Title, string Text, string Payload = "");
