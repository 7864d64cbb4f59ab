namespace Gridora.Competitions;

/// <summary>Which numbers a line of a competition's description takes. The configuration uses these names.</summary>
public enum LeagueDescriptionType
{
    none,
    promotion,
    relegation,
    reward,
}
