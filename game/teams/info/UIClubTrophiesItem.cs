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
        var leagueIds = LeaguesManager.LeagueCupIdList;
        foreach (var (i, trophy) in trophies.Index())
            if (LeaguesManager.GetLeagueConfigInfo(leagueIds.ElementAtOrDefault(i)) is { } league)
                Show(trophy, league, achievement);
            else
                trophy.HideTrophy();
    }

    static void Show(UITrophyContainer trophy, LeagueConfigData league, ClubHallOfFameAchievement achievement)
    {
        var placesWithTrophy = ConfigurationManager.Handler<GenericsReader>().GetInt("placementsForTrophy", 0);
        var won = Enumerable.Range(1, league.IsOneShot ? Math.Min(1, placesWithTrophy) : placesWithTrophy)
            .Select(place => (Place: place, Count: achievement.GetTrophyCount(place == 1 ? league.LeagueId : $"{league.LeagueId}_{place}")))
            .Where(entry => entry.Count > 0)
            .OrderByDescending(entry => entry.Count)
            .ToList();
        var total = won.Sum(entry => entry.Count);
        trophy.Setup(league.LeagueId, total > 0 ? [.. won.Select(entry => entry.Place)] : [1], achievement.Division, league.LeagueTrophyId, total > 0, total);
    }
}
