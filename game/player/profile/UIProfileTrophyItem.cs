using System.Globalization;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Player;

/// <summary>A player's trophies in one division.</summary>
public sealed class UIProfileTrophyItem : UIBaseItem
{
    public Image shield = null!;
    public LocalizedRichText info = null!;
    public List<UITrophyContainer> trophies = [];

    UserTrophyData? currentData;

    static GR_RewardsManager? Rewards => Managers.Get<GR_RewardsManager>();

    UIProfileTabSections? Sections => Node.Above<UIProfilePopup>()?.tabsHandler;

    public override void Setup(IListItemData item, int index)
    {
        var data = currentData = (UserTrophyData)item;
        ShowDivision();
        var leagueIds = LeaguesManager.LeagueCupIdList;
        foreach (var (i, trophy) in trophies.Index())
            if (LeaguesManager.GetLeagueConfigInfo(leagueIds.ElementAtOrDefault(i)) is { } league)
                trophy.Setup(league, data.Division, id => data.TrophiesData.Find(won => won.Name == id).Quantity);
            else
                trophy.HideTrophy();
    }

    protected override void OnEnabled()
    {
        Rewards?.OnCareerRewardsPreAnimation += OnCareerRewardsPreAnimation;
        Rewards?.OnCareerRewardsAnimation += OnCareerRewardsAnimation;
        Sections?.OnFocusedTeamDataUpdated += ShowDivision;
    }

    protected override void OnDisabled()
    {
        Rewards?.OnCareerRewardsPreAnimation -= OnCareerRewardsPreAnimation;
        Rewards?.OnCareerRewardsAnimation -= OnCareerRewardsAnimation;
        Sections?.OnFocusedTeamDataUpdated -= ShowDivision;
    }

    /// <summary>The row of a player without trophies names the division of that player's team.</summary>
    void ShowDivision()
    {
        if (currentData is null)
            return;

        var division = currentData.TrophiesData.Count == 0 && Sections?.FocusedTeamData is { } team ? team.Division : currentData.Division;
        shield.Sprite = new DivisionShield((int)division);
        info.ShowDivision(division);
    }

    void OnCareerRewardsPreAnimation(IReadOnlyList<LeagueCareerInfo> allLeagues) => JustWon(allLeagues).ForEach(trophy => trophy.PreAnimation());

    void OnCareerRewardsAnimation(IReadOnlyList<LeagueCareerInfo> allLeagues) => JustWon(allLeagues).ForEach(trophy => trophy.Animate());

    List<UITrophyContainer> JustWon(IReadOnlyList<LeagueCareerInfo> allLeagues) =>
        currentData is { } data && allLeagues.Any(league => league.Division == data.Division.ToString(CultureInfo.InvariantCulture))
            ? [.. trophies.Zip(LeaguesManager.LeagueCupIdList).Where(slot => data.TrophiesData.Find(won => won.Name.Contains(slot.Second)).needToBeAnimated).Select(slot => slot.First)]
            : [];
}
