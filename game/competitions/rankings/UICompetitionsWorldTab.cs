/*
 * Sorts the world ranking by position and passes it with its title to ShowRanking, after calling
 * SetupSkipGradientsReset on the list.
 */
namespace Gridora.Competitions;

/// <summary>The ranking of all teams.</summary>
public sealed class UICompetitionsWorldTab : UICompetitionTab
{
    public override void Fill()
    {
        Sections.list.SetupSkipGradientsReset(true);
        ((UIWorldDivisionTabSections)Sections).ShowRanking(
            (Sections.FocusedLeagueData as WorldLeagueData)?.WorldRankings.OrderBy(row => row.Position), WorldLeagueData.WorldTitle);
    }
}
