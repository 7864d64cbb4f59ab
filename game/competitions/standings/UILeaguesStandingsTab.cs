/*
 * Compares each team's rank with the one above it and inserts a separator where the zone changes.
 */
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The league table, with a separator below the promotion zone and one above the relegation zone.</summary>
public sealed class UILeaguesStandingsTab : UICompetitionTab
{
    public override void Fill()
    {
        var ranks = Sections.FocusedLeagueData?.GetOrderedRanks() ?? [];
        var zones = StandingsZones.OfOwnDivision(ranks.Count);
        var rows = new List<IListItemData>();
        foreach (var (i, rank) in ranks.Index())
        {
            // The first team is compared with itself, so no separator precedes it.
            var above = ranks[Math.Max(0, i - 1)].Rank;
            // If both limits fall between the same two teams, just the promotion separator is
            // added.
            if (zones.IsPromoted(above) && !zones.IsPromoted(rank.Rank))
                rows.Add(new LeagueStandingsPromotionData(isPromotion: true));
            else if (!zones.IsRelegated(above) && zones.IsRelegated(rank.Rank))
                rows.Add(new LeagueStandingsPromotionData(isPromotion: false));
            rows.Add(rank);
        }

        // Searched in rows, not in ranks, because separators shift the index.
        Sections.ShowRows(rows, rows.FindIndex(row => row is TeamRankData rank && rank.TeamId == PlayerData.UserInfo.TeamId));
    }
}
