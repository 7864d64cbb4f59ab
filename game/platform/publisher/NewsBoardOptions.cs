namespace Gridora.Platform;

/// <summary>The game's preferences for the audience, look and videos of the news board.</summary>
public sealed class NewsBoardOptions
{
    public string ApplicationId { get; set; } = "";

    public bool IsSandbox { get; set; }

    public bool IsPayingUser { get; set; }

    public bool ShowsBadge { get; set; }

    public bool LogsEnabled { get; set; }

    public (bool IsDark, bool IsSquared) Style { get; set; }

    public bool CanShowVideo { get; set; }

    /// <summary>In seconds.</summary>
    public uint VideoTimeout { get; set; }

    public uint VideoMinimumMemory { get; set; }

    public (uint Platform, uint Major, uint Minor, uint Patch) VideoMinimumOS { get; set; }
}
