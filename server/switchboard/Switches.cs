using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>Settings changed by switchboard commands. They are not saved.</summary>
sealed class Switches
{
    public bool AnswerPings { get; set; } = true;

    /// <summary>The value of /status: "200" means up, anything else means down.</summary>
    public string Status { get; set; } = "200";

    /// <summary>The announced maintenance. Restarting the server clears it.</summary>
    public ScheduledMaintenance? Maintenance { get; set; }

    /// <summary>Overrides <see cref="ServerOptions.Tutorial"/>.</summary>
    public bool? Tutorial { get; set; }

    /// <summary>Configuration files that are answered with 404.</summary>
    public HashSet<string> BrokenFiles { get; } = [];

    /// <summary>The forced outcome of the next play that ends, in any match.</summary>
    public string? NextOutcome { get; set; }
}
