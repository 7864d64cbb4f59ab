using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Opens the league reward popup on the home page, after all other popups.</summary>
public sealed class GR_UILeagueRewardInitializer : HomeRewardInitializer<UILeagueRewardPopup>
{
    protected override bool HasReward => Rewards is { } rewards && rewards.LeagueRewardListCount + rewards.UncollectedLeagueRewardsCount > 0;

    protected override void OnPageShown(UIPage page) => OpenAfterOtherPopups();

    protected override void Open() => UIWrapper.OpenPopup<UILeagueRewardPopup>();
}
