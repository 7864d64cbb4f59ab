using Varnu.Teams;

namespace Gridora.Server;

/// <summary>A club ("team" in the protocol): its members and its division.</summary>
[StoredAs("Club")]
sealed class Club : Record
{
    const uint LastCrest = 23;

    public string Name { get; set; } = "";
    public string Description { get; set; } = "";
    public string Country { get; set; } = "us";
    /// <summary>The number of its crest, from 1.</summary>
    public uint Crest { get; set; } = 1;
    public uint Division { get; set; }
    public bool IsOpen { get; set; } = true;
    public uint MinLevel { get; set; }

    public List<string> Members { get; set; } = [];
    public List<string> Captains { get; set; } = [];
    public List<string> Moderators { get; set; } = [];

    /// <summary>The id of today's match.</summary>
    public string? Match { get; set; }

    /// <summary>The ids of its last matches, newest last.</summary>
    public List<string> Results { get; set; } = [];

    public TeamLogo Logo => new() { Bg = Crest, Fg = Crest };

    /// <summary>Clamps the crest chosen by a client to the valid range.</summary>
    public static uint CrestFrom(TeamLogo? logo) => Math.Clamp(logo?.Bg ?? 1, 1, LastCrest);

    public ChangePlayerRole RoleOf(string member) =>
        Captains.Contains(member) ? ChangePlayerRole.Captain
        : Moderators.Contains(member) ? ChangePlayerRole.Moderator
        : ChangePlayerRole.Player;
}
