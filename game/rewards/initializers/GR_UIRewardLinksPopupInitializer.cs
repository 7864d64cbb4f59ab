using System.Collections;
using Gridora.Core;
using Gridora.Home;
using Gridora.Services;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>
/// Opens the result of a reward link as soon as the player is on a page that it may cover. During the tutorial, only the home page
/// opens it.
/// </summary>
public sealed class GR_UIRewardLinksPopupInitializer : UserInterfaceInitializer, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers => [typeof(AppLinksManager)];

    static AppLinksManager? Links => Managers.Get<AppLinksManager>();

    public void Enable() => Links!.OnRewardLinkDataReady += OnRewardLinkDataReady;

    public void Disable() => Links?.OnRewardLinkDataReady -= OnRewardLinkDataReady;

    protected override void OnPageShown(UIPage page)
    {
        if (Links?.IsRewardLinkDataReady() == true)
            StartRoutine(OpenPopupInNextFrame());
    }

    /// <summary>A link may open another page right after this one, which would close the popup and lose its result.</summary>
    static IEnumerator OpenPopupInNextFrame()
    {
        yield return null;
        OpenPopup();
    }

    static void OnRewardLinkDataReady(RewardLinkData data) => OpenPopup();

    static void OpenPopup()
    {
        if (!GR_RewardsManager.IsInTutorial
            && UIWrapper.CurrentPage is UIMainPage or { MacroState: LeagueState or ActionsState or SlotsState or DailyRewardsState })
            UIRewardLinksPopup.OpenIfReady();
    }
}
