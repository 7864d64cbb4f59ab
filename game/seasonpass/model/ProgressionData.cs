namespace Gridora.SeasonPass;

/// <summary>The player's position on the season track.</summary>
/// <param name="Rank">The rank being worked towards, from 1. All ranks below it are passed.</param>
/// <param name="ProgressionStep">The points gathered inside that rank.</param>
/// <param name="ProgressionStepCap">The points that the rank spans.</param>
/// <param name="Points">The total of the season.</param>
public readonly record struct ProgressionData(int Rank, int ProgressionStep, int ProgressionStepCap, int Points)
{
    /// <summary>All zeros if the points exceed a table whose last rank is not flagged.</summary>
    public static ProgressionData Of(int points, IEnumerable<GR_SeasonProgressionConfigData> ranks)
    {
        var previous = 0;
        foreach (var row in ranks)
        {
            if (points < row.Points || row.IsMaxRank)
                return new(points >= row.Points ? row.Rank + 1 : row.Rank, points - previous, row.Points - previous, points);
            previous = row.Points;
        }

        return default;
    }
}
