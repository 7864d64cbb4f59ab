/*
 * Derived classes supply HasReward and Open, and this class decides when Open may run. Both events
 * of GR_RewardsManager lead to OpenAfterOtherPopups, which starts one routine that waits until no
 * popup is visible. CanOpen is tested before the wait and again after it.
 */
using System.Collections;
using Gridora.Core;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Base class for opening a reward's popup on the home page, also when the reward arrives while the page is open.</summary>
public abstract class HomeRewardInitializer<TPopup> : UserInterfaceInitializer, IDependantModule where TPopup : UIPopup
{
    /// <summary>
    /// Set only during the wait, so several events in a row start one routine and open the popup
    /// once.
    /// </summary>
    bool isWaiting;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(GR_RewardsManager)];

    protected static GR_RewardsManager? Rewards => Managers.Get<GR_RewardsManager>();

    protected abstract bool HasReward { get; }

    protected bool CanOpen => UIWrapper.CurrentPage is UIMainPage && !GR_RewardsManager.IsInTutorial && HasReward;

    public virtual void Enable()
    {
        Rewards!.OnRewardsReceived += OpenAfterOtherPopups;
        Rewards!.OnUncollectedRewards += OpenAfterOtherPopups;
    }

    public virtual void Disable()
    {
        Rewards!.OnRewardsReceived -= OpenAfterOtherPopups;
        Rewards!.OnUncollectedRewards -= OpenAfterOtherPopups;
    }

    protected abstract void Open();

    protected void OpenAfterOtherPopups()
    {
        if (!isWaiting && CanOpen && !UIWrapper.IsOpenOrQueued<TPopup>())
            StartRoutine(WaitAndOpen());
    }

    IEnumerator WaitAndOpen()
    {
        isWaiting = true;
        yield return IEnumeratorUtils.WaitWhilePopupsAreVisible();
        isWaiting = false;
        // The player may have left the home page, or the reward may be gone, since the wait began.
        if (CanOpen)
            Open();
    }
}
