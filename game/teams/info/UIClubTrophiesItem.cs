/*
 * Shows the shield and name of one division, then spreads the league cups over a fixed set of
 * trophy slots.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>A club's trophies in one division.</summary>
public sealed class UIClubTrophiesItem : UIBaseItem
{
    public Image shield = null!;
    public LocalizedRichText info = null!;
    public List<UITrophyContainer> trophies = [];

    public override void Setup(IListItemData item, int index)
    {
        var achievement = (ClubHallOfFameAchievement)item;
        shield.Sprite = new DivisionShield((int)achievement.Division);
        info.ShowDivision(achievement.Division);
        // Ids and slots are paired by position. With 3 ids and 4 slots the last slot looks up the
        // default id, and any slot for which no league is found is hidden.
        var leagueIds = LeaguesManager.LeagueCupIdList;
        foreach (var (i, trophy) in trophies.Index())
            if (LeaguesManager.GetLeagueConfigInfo(leagueIds.ElementAtOrDefault(i)) is { } league)
                trophy.Setup(league, achievement.Division, achievement.GetTrophyCount);
            else
                trophy.HideTrophy();
    }
}
