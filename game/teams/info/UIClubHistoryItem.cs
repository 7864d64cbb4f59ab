/*
 * Fills the row of one season. The shield and ranks come straight from the season, while the
 * trophy slots follow LeagueCupIdList: slot i stands for league i, won or not, and a slot without
 * a league is hidden.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>One season of a club: division, rankings and trophies.</summary>
public sealed class UIClubHistoryItem : UIBaseItem
{
    public Image divisionInfo = null!;
    public LocalizedRichText leagueRank = null!;
    public LocalizedRichText worldRank = null!;
    public List<UITrophyContainer> trophies = [];

    public override void Setup(IListItemData item, int index)
    {
        var season = (ClubHistoryData)item;
        divisionInfo.Sprite = new DivisionShield((int)season.Division);
        ShowRank(leagueRank, season.LeagueRanking);
        ShowRank(worldRank, season.WorldRanking);
        var leagueIds = LeaguesManager.LeagueCupIdList;
        foreach (var (i, trophy) in trophies.Index())
        {
            if (leagueIds.ElementAtOrDefault(i) is not { } leagueId)
            {
                trophy.HideTrophy();
                continue;
            }

            // A trophy belongs to a league if its id contains the league's id.
            var won = season.Trophies.Find(id => id.Contains(leagueId));
            // Without a trophy the place is 1, and the fifth argument below tells Setup that
            // nothing was won.
            var place = won is null ? 1 : LeaguesManager.ConvertTrophyInPlacement(won);
            trophy.Setup(leagueId, [place], season.Division, LeaguesManager.GetLeagueConfigInfo(leagueId)!.LeagueTrophyId, won is not null, 0);
        }
    }

    /// <summary>
    /// Only a whole number gets the sign: "12" becomes "#12", while "-" stays as it is.
    /// </summary>
    static void ShowRank(LocalizedRichText label, string rank) => label.Text = int.TryParse(rank, out _) ? "#" + rank : rank;
}
