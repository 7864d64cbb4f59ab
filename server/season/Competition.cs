using Varnu.Tournaments;

namespace Gridora.Server;

/// <summary>A league or cup that every club knows, each under an id of its own.</summary>
sealed record Competition(string Name)
{
    public static readonly Competition League = new("main_league");
    public static readonly Competition Cup = new("gridora_cup");
    public static readonly Competition[] All = [League, Cup];

    /// <summary>The client looks competitions up by just this id.</summary>
    public string IdFor(Club club) => $"{Name}_{club.Id}";
}

/// <summary>Who meets whom. In later rounds of a cup the sides may still be open.</summary>
sealed record Fixture(string Id, string Competition, uint Division, int Round, Day.Types.Type Type, string? Home, string? Away);
