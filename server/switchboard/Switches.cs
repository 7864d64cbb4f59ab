using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>What the switchboard has set. Nothing of it outlives the process.</summary>
sealed class Switches
{
    public bool AnswerPings { get; set; } = true;

    /// <summary>What the server says of itself: "200" is up, any other word is down.</summary>
    public string Status { get; set; } = "200";

    /// <summary>What is announced of it. The restart that it brings ends it.</summary>
    public ScheduledMaintenance? Maintenance { get; set; }

    /// <summary>Files that cannot be had.</summary>
    public HashSet<string> BrokenFiles { get; } = [];

    /// <summary>How the next play ends, whoever plays it.</summary>
    public string? NextOutcome { get; set; }
}
