using System.Diagnostics.CodeAnalysis;
using Wire = Varnu.Tournaments;

namespace Gridora.Competitions;

public static class MatchExtension
{
    /// <summary>Returns false for a match that has neither a schedule nor a score.</summary>
    public static bool ConvertToClientMatch(this Wire.Match? match, [NotNullWhen(true)] out MatchData? data)
    {
        data = match?.StatusCase switch
        {
            Wire.Match.StatusOneofCase.Score => new MatchScoreData(match, new MatchScore(match.Score)),
            Wire.Match.StatusOneofCase.Schedule => new MatchScheduleData(match, new MatchSchedule(match.Schedule)),
            _ => null,
        };
        return data is not null;
    }
}
