namespace Gridora.Server;

/// <summary>The server has started, on a new or an existing world. Features create their missing records here.</summary>
sealed record WorldOpened : WorldEvent;

/// <summary>The system clock has been set back while the server was running, and the world's time has followed it.</summary>
sealed record ClockSetBack(TimeSpan Span) : WorldEvent;

/// <summary>The world's time has jumped ahead: the machine slept, or its clock was changed.</summary>
sealed record TimeSkipped : WorldEvent;
