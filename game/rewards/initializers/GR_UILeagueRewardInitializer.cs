using System.Collections;
using Gridora.Core;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Opens the league reward popup when the home page is shown, after all other popups.</summary>
public sealed class GR_UILeagueRewardInitializer : UserInterfaceInitializer
{
    bool isWaiting;

    static bool HasRewards => Managers.Get<RewardsManager>() is { } rewards && rewards.LeagueRewardListCount + rewards.UncollectedLeagueRewardsCount > 0;

    protected override void OnPageShown(UIPage page)
    {
        if (page is UIMainPage && !isWaiting && !GR_RewardsManager.IsInTutorial && HasRewards)
            StartRoutine(WaitAndShowPopup());
    }

    IEnumerator WaitAndShowPopup()
    {
        isWaiting = true;
        yield return IEnumeratorUtils.WaitWhilePopupsAreVisible();
        isWaiting = false;
        if (HasRewards)
            UIWrapper.OpenPopup<UILeagueRewardPopup>();
    }
}
