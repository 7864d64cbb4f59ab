using Gridora.Core;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Opens the result of a reward link as soon as the player is on a page that it may cover.</summary>
public sealed class GR_UIRewardLinksPopupInitializer : UserInterfaceInitializer
{
    RewardLinkData? pending;

    public void OnRewardLinkDataReady(RewardLinkData data)
    {
        pending = data;
        OpenPopup();
    }

    protected override void OnPageShown(UIPage page) => OpenPopup();

    void OpenPopup()
    {
        if (pending is null || GR_RewardsManager.IsInTutorial
            || UIWrapper.CurrentPage is not (UIMainPage or { MacroState: LeagueState or ActionsState or SlotsState or DailyRewardsState }))
            return;
        UIWrapper.OpenPopup<UIRewardLinksPopup>(popup =>
        {
            (var data, pending) = (pending, null);
            popup.Setup(data);
        });
    }
}
