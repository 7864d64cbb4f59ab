using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Competitions;

/// <summary>The strip of a league's days. The tab group lists the matches of the focused day.</summary>
public sealed class UILeaguesMatchesTab : UICompetitionTab
{
    public override void Fill()
    {
        var strip = ((UILeagueStandingsTabSections)Sections).listHorizontal;
        var days = Sections.FocusedLeagueData?.Days ?? [];
        strip.Reload(days);
        if (days.Count == 0)
        {
            Sections.ShowRows([]);
            return;
        }

        var index = strip.LastSelectedDay >= 0 && strip.LastSelectedDay < days.Count ? strip.LastSelectedDay : FindCurrentDay(days);
        strip.FocusOnLeagueDay(index, DayType.League);
    }

    /// <summary>
    /// Several days can fall on today: the first that is not over, or else the last. A live match can have begun yesterday. Without any, the
    /// league's first day.
    /// </summary>
    static int FindCurrentDay(List<LeagueDayData> days)
    {
        var open = days.FindIndex(day => day.DayMatches.Exists(match => match.IsLive || (day.IsToday && !match.HasFinished)));
        return open >= 0 ? open : Math.Max(0, days.FindLastIndex(day => day.IsToday && day.DayMatches.Count > 0));
    }
}
