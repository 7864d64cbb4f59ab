namespace Gridora.Server;

/// <summary>The last match day is over. Tables, cups and the clubs' divisions are still those of the ended season.</summary>
sealed record SeasonEnded(Season Season, IReadOnlyList<Placement> Placements) : WorldEvent;

/// <summary>A club's final place in its league, from 1, and its division in the next season.</summary>
sealed record Placement(Club Club, int Place, uint NextDivision);
