/*
 * Sorts the champions by season, skips those without a team id and inserts the headings between
 * them.
 */
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The reigning champion, then the previous ones, newest first.</summary>
public sealed class UICompetitionsReigningChampionsTab : UICompetitionTab
{
    public override void Fill()
    {
        var champions = (Sections.FocusedLeagueData as WorldLeagueData)?.ReigningRankings ?? [];
        List<IListItemData> rows = [.. champions.Where(champion => champion.TeamId.Length > 0).OrderByDescending(champion => champion.Season)];
        // The lower heading goes in first, while index 1 is still the second champion. Three
        // champions give heading, champion, heading, champion, champion; a single one gets just
        // the upper heading.
        if (rows.Count > 1)
            rows.Insert(1, new CompetitionReigningSeparatorData(ChampionsSeparatorType.Previous));
        if (rows.Count > 0)
            rows.Insert(0, new CompetitionReigningSeparatorData(ChampionsSeparatorType.Reigning));
        Sections.ShowRows(rows);
    }
}
