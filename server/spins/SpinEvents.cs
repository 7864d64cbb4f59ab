namespace Gridora.Server;

/// <summary>A spin of a human or a bot has been drawn, but not paid or answered yet.</summary>
sealed record SpinDrawn(Spin Spin) : WorldEvent;
