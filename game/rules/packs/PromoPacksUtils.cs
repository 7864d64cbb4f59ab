using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.Rules;

static class PromoPacksUtils
{
    /// <summary>The end of the team's main-league match on a day counted from 1; now, if no such match is scheduled.</summary>
    public static DateTime GetEndPromoTimestamp(int lastMatchDay)
    {
        var teamId = PlayerData.UserInfo.TeamId;
        var match = RuledActionData.MainLeagueData?.Days
            .Where(day => day.DayNumber + 1 == lastMatchDay)
            .SelectMany(day => day.DayMatches.OfType<MatchScheduleData>())
            .FirstOrDefault(scheduled => scheduled.IsPlayedBy(teamId));
        return match?.Schedule.EndDateTime ?? WallClock.UtcNow;
    }
}
