using Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>A league or cup. Its id differs per club.</summary>
sealed record Competition(string Name)
{
    public static readonly Competition League = new("main_league");
    public static readonly Competition Cup = new("gridora_cup");
    public static readonly Competition[] All = [League, Cup];

    /// <summary>The client looks competitions up by exactly this id.</summary>
    public string IdFor(Club club) => $"{Name}_{club.Id}";
}

/// <summary>A pairing of two clubs. In later cup rounds the sides may still be undecided (null).</summary>
sealed record Fixture(string Id, string Competition, uint Division, int Round, Day.Types.Type Type, string? Home, string? Away)
{
    /// <summary>The home club, then the away club. Only for a fixture whose sides are decided.</summary>
    public string[] ClubIds => [Home!, Away!];

    /// <summary>Only for a side that is decided.</summary>
    public string ClubId(bool home) => home ? Home! : Away!;

    public bool Involves(string? clubId) => clubId != null && (Home == clubId || Away == clubId);

    public string CompetitionIdFor(Club club) => new Competition(Competition).IdFor(club);
}
