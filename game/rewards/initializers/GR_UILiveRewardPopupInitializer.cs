using System.Collections;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Ui;

namespace Gridora.Rewards;

/// <summary>Asks for the live reward at each kick-off, and opens its popup as soon as the screen is free while the match runs.</summary>
public sealed class GR_UILiveRewardPopupInitializer : UserInterfaceInitializer, IDependantModule
{
    /// <summary>The match whose reward waits to be offered; empty if there is none.</summary>
    string scheduledMatchId = "";

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager), typeof(RewardsManager)];

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;

    static RewardsManager Rewards => Managers.Get<RewardsManager>()!;

    static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    public void Enable()
    {
        Matches.OnMatchStarted += OnMatchStarted;
        Rewards.OnLiveUncollectedReward += OnLiveUncollectedReward;
        Rewards.OnCollectReceived += OnCollectReceived;
        UIWrapper.OnPopupsHidden += CheckLater;
    }

    public void Disable()
    {
        Matches.OnMatchStarted -= OnMatchStarted;
        Rewards.OnLiveUncollectedReward -= OnLiveUncollectedReward;
        Rewards.OnCollectReceived -= OnCollectReceived;
        UIWrapper.OnPopupsHidden -= CheckLater;
    }

    protected override void OnPageShown(UIPage page)
    {
        if (page is UILoginPage)
            UIWrapper.ClosePopup<UILiveRewardPopup>();
        CheckLater();
    }

    protected override void OnPopupHidden(UIPopup popup)
    {
        // The popup of an earlier match may have been open when this one started.
        if (popup is UILiveRewardPopup live && live.MatchID == scheduledMatchId)
            scheduledMatchId = "";
        CheckLater();
    }

    static void OnMatchStarted(string matchId)
    {
        if (GR_RewardsManager.IsInTutorial || Matches.GetMatch(matchId) is not { } match)
            return;
        Navigation?.SetLastLiveMatchData(match);
        Rewards.RequestLiveRewardAvailability(matchId);
    }

    void OnLiveUncollectedReward(string matchId)
    {
        scheduledMatchId = matchId;
        TryToOpen();
    }

    /// <summary>After a reconnection, the reward can be paid while its popup still waits for another one to close.</summary>
    void OnCollectReceived()
    {
        if (Rewards.LastCollect.RewardId == scheduledMatchId)
            scheduledMatchId = "";
    }

    /// <summary>Popups are also hidden on the way to another page or popup, so the check waits for the end of the frame.</summary>
    void CheckLater()
    {
        if (scheduledMatchId.Length > 0)
            StartRoutine(DelayedOpenCheck());
    }

    IEnumerator DelayedOpenCheck()
    {
        yield return Wait.EndOfFrame;
        TryToOpen();
    }

    void TryToOpen()
    {
        if (GR_RewardsManager.IsInTutorial)
            return;
        if (Matches.GetMatch(scheduledMatchId) is not { IsLive: true })
            scheduledMatchId = "";
        if (scheduledMatchId.Length > 0 && UILiveRewardPopup.HasRoom)
            UIWrapper.OpenPopup<UILiveRewardPopup>();
    }
}
