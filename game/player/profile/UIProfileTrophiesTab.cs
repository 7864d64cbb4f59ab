using System.Collections;
using System.Globalization;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>Lists a player's trophies by division. It hands over pending career rewards, and then animates the cups just won.</summary>
public sealed class UIProfileTrophiesTab : UITab
{
    const float ScrollSeconds = 0.2f;

    public UICareerNotification careerNotification = null!;

    /// <summary>The reward popup cannot be dismissed, so a refused reward must not open it again and again.</summary>
    bool hasOfferedRewards;

    static UserTrophiesManager? Trophies => Managers.Get<UserTrophiesManager>();

    static GR_RewardsManager? Rewards => Managers.Get<GR_RewardsManager>();

    UIProfileTabSections Sections => (UIProfileTabSections)tabHandler!;

    protected override void OnEnableInternal()
    {
        Trophies?.OnTrophiesUpdated += OnTrophiesDataUpdated;
        Rewards?.OnCareerRewardsCollected += ScrollToNewTrophies;
        Rewards?.OnCareerRewardsCollectAttemptDone += HideTrophyPanel;
        UIWrapper.OnPopupShown += OnPopupShown;
    }

    protected override void OnDisableInternal()
    {
        Trophies?.OnTrophiesUpdated -= OnTrophiesDataUpdated;
        Rewards?.OnCareerRewardsCollected -= ScrollToNewTrophies;
        Rewards?.OnCareerRewardsCollectAttemptDone -= HideTrophyPanel;
        UIWrapper.OnPopupShown -= OnPopupShown;
    }

    protected override void OnSelect()
    {
        hasOfferedRewards = false;
        HideTrophyPanel();
        Sections.EnableScroller(!RequestUserTrophies());
    }

    /// <summary>Returns true if nothing was cached.</summary>
    bool RequestUserTrophies() => Trophies?.RequestUserTrophiesData(Sections.PlayerId, careerNotification.HasNotifications) != false;

    void OnPopupShown(UIPopup? popup)
    {
        if (popup is UIProfilePopup && !isSelected && careerNotification.HasNotifications)
            RequestUserTrophies();
    }

    void OnTrophiesDataUpdated(PlayerTrophies update)
    {
        if (!isSelected || update.PlayerId != Sections.PlayerId || update.Trophies is not { } trophies)
            return;

        Sections.profileList.Initialize(trophies.OrderBy(row => row.Division).DefaultIfEmpty(new UserTrophyData()));
        Sections.emptyNote.Show(trophies.Any() ? "" : "trophies_empty");
        Sections.EnableScroller(true);
        if (hasOfferedRewards || !careerNotification.HasNotifications)
            return;

        hasOfferedRewards = true;
        Sections.trophyPanel.SetActive(true);
        UIWrapper.OpenPopup<UICareerRewardPopup>();
    }

    void HideTrophyPanel() => Sections.trophyPanel.SetActive(false);

    void ScrollToNewTrophies(IReadOnlyList<LeagueCareerInfo> allLeagues)
    {
        if (!isSelected || allLeagues.Count == 0 || Sections.profileList.Data is not { } rows)
            return;

        var target = -1;
        foreach (var (index, row) in rows.OfType<UserTrophyData>().Index())
        {
            var division = row.Division.ToString(CultureInfo.InvariantCulture);
            // The first league may have brought no trophy, and then its division may have no row.
            if (division == allLeagues[0].Division || (target < 0 && allLeagues.Any(league => league.HasWonTrophy && league.Division == division)))
                target = index;

            for (var i = 0; i < row.TrophiesData.Count; i++)
            {
                var trophy = row.TrophiesData[i];
                trophy.needToBeAnimated = allLeagues.Any(league => league.HasWonTrophy && league.Division == division && trophy.Name.Contains(league.League));
                row.TrophiesData[i] = trophy;
            }
        }

        if (target >= 0)
            StartRoutine(ScrollAndAnimate(target, allLeagues));
    }

    IEnumerator ScrollAndAnimate(int target, IReadOnlyList<LeagueCareerInfo> allLeagues)
    {
        Rewards?.OnCareerRewardsPreAnimation?.Invoke(allLeagues);
        Sections.profileList.SmoothScrollTo(target, ScrollSeconds, 0.5f, 0.5f);
        yield return Wait.Seconds(ScrollSeconds);

        // Again, for the rows that have scrolled into view.
        Rewards?.OnCareerRewardsPreAnimation?.Invoke(allLeagues);
        yield return Wait.EndOfFrame;
        Rewards?.OnCareerRewardsAnimation?.Invoke(allLeagues);
    }
}
