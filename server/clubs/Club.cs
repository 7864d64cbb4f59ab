namespace Gridora.Server;

/// <summary>A club: its people, and the division it plays in.</summary>
sealed class Club : Record
{
    public const int MostMembers = 22;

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

    /// <summary>What it plays today.</summary>
    public string? Match { get; set; }

    /// <summary>Its last matches, the newest last.</summary>
    public List<string> Results { get; set; } = [];
}
