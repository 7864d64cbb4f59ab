namespace Gridora.Competitions;

/// <summary>The ranking of the teams in the player's division.</summary>
public sealed class UICompetitionsDivisionTab : UICompetitionTab
{
    public override void Fill() => ((UIWorldDivisionTabSections)Sections).ShowRanking(
        (Sections.FocusedLeagueData as WorldLeagueData)?.DivisionRankings.OrderBy(row => row.Position), WorldLeagueData.DivisionsTitle);
}
