/*
 * Each finished match can owe a cup reward, which reaches the popup in two ways. When the match
 * reward is collected, the pair is opened at once on whatever page is showing, unless a level-up
 * is due; then it is queued. Queued pairs are opened by the base class's checks, when the home
 * page is shown, or after the level-up popup hides.
 */
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>
/// Opens the cup reward popup after the reward of its match has been collected, or else on the home page. A level-up is
/// celebrated first.
/// </summary>
public sealed class GR_UICupRewardInitializer : HomeRewardInitializer<UICupRewardPopup>
{
    /// <summary>
    /// A due level-up makes this false, which holds back every path through CanOpen until that
    /// popup is gone.
    /// </summary>
    protected override bool HasReward => !GR_UILevelProgressionInitializer.IsPopupDue && Rewards?.GetFirstQueuedCupReward() is not null;

    public override void Enable()
    {
        base.Enable();
        Rewards!.OnMatchRewardsCollected += OnMatchRewardsCollected;
    }

    public override void Disable()
    {
        base.Disable();
        Rewards!.OnMatchRewardsCollected -= OnMatchRewardsCollected;
    }

    protected override void OnPageShown(UIPage page)
    {
        if (CanOpen)
            Open();
    }

    protected override void OnPopupHidden(UIPopup popup)
    {
        if (popup is UILevelProgressionPopup)
            OpenAfterOtherPopups();
    }

    protected override void Open() => Open(Rewards!.GetFirstQueuedCupReward()!.Pair);

    static void Open((string LeagueId, string MatchId) pair)
    {
        Managers.Get<GR_NavigationManager>()?.SetSelectedLeagueResultID(pair.LeagueId, pair.MatchId);
        UIWrapper.OpenPopup<UICupRewardPopup>();
    }

    /// <summary>
    /// This path skips CanOpen, so the level-up has to be checked here too.
    /// </summary>
    void OnMatchRewardsCollected((string LeagueId, string MatchId) pair)
    {
        if (GR_UILevelProgressionInitializer.IsPopupDue)
            Rewards!.AddCupRewardToBeCollected(pair);
        else
            Open(pair);
    }
}
