/*
 * Offers a live match reward and follows the match while the popup is open. OnShowStart fills the
 * reward from the configuration and the banner and scoreboard from the last live match.
 * OnCloseButton, which also serves the collect button, sends the request and starts a timer; the
 * answer arrives in OnCollected, which replaces the timer with the payout animation. Score and end
 * events for the same match update the scoreboard or close the popup.
 */
using System.Collections;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Ui;
using Varnu.Lobby;

namespace Gridora.Rewards;

/// <summary>The reward for being online while the team's last live match is played. Closing the popup also collects.</summary>
public sealed class UILiveRewardPopup : UIPopup
{
    const float WaitTime = 3;
    const float DelayBeforePopupClose = 2;

    public RewardFrame frame = null!;
    public UILeagueInfoBanner leagueInfoBanner = null!;
    public UIGenericScoreboard scoreboard = null!;
    public RewardTile reward = null!;

    /// <summary>
    /// Set while the popup waits for the answer to a request, null otherwise.
    /// </summary>
    Routine? waitRoutine;
    MatchData? match;

    public string MatchID { get; private set; } = "";

    public string LeagueID { get; private set; } = "";

    /// <summary>Whether the screen is free for the popup: it never interrupts a spin or another popup.</summary>
    public static bool HasRoom =>
        UIWrapper.CurrentPopup is null && UIWrapper.CurrentPage is UIMainPage or { MacroState: LeagueState or ActionsState or NotificationsState };

    public override bool CanBeTriggered => HasRoom;

    /// <summary>
    /// False while a payment is loading and once the button is hidden, so it blocks a second
    /// request as well as the automatic close in OnUpdate.
    /// </summary>
    bool CanCollect => !frame.payingPanel.IsLoading && frame.button.Node.ActiveSelf;

    static RewardsManager Rewards => Managers.Get<RewardsManager>()!;

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;

    public override void OnCloseButton()
    {
        if (!CanCollect)
            return;
        frame.StartPaying();
        // The timer starts before the request is sent, so that even an immediate answer finds it
        // and can stop it.
        waitRoutine ??= StartRoutine(WaitForResponse());
        Rewards.RequestLiveRewardCollection(MatchID);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        frame.button.AddListener(OnCloseButton);
    }

    protected override void OnEnabled()
    {
        // The lambdas capture these locals, so each handler is removed from the same manager it
        // was added to.
        var (rewards, matches) = (Rewards, Matches);
        SubscribeUntilDisabled(() => matches.OnMatchEnded += OnMatchEnded, () => matches.OnMatchEnded -= OnMatchEnded);
        SubscribeUntilDisabled(() => matches.OnMatchActionUpdated += OnScoreChanged, () => matches.OnMatchActionUpdated -= OnScoreChanged);
        SubscribeUntilDisabled(() => rewards.OnLiveRewardSuccessfullyCollected += OnCollected, () => rewards.OnLiveRewardSuccessfullyCollected -= OnCollected);
    }

    protected override void OnShowStart()
    {
        waitRoutine = null;
        frame.Reset(canClose: false);
        frame.Celebrate("live_reward_title", Occasion.Victory);
        var settings = ConfigurationManager.Handler<GenericsReader>();
        // Negative settings become 0 before the cast, since an unchecked cast would turn -5 into
        // 4294967291.
        reward.Show(settings.GetString("liveMatchRewardProductId", "energy"), (uint)Math.Max(0, settings.GetInt("liveMatchRewardQuantity", 30)));
        match = Managers.Get<GR_NavigationManager>()?.GetLastLiveMatchData();
        if (match is null)
            return;
        (MatchID, LeagueID) = (match.Id, match.MatchLeagueDetails.LeagueId);
        leagueInfoBanner.SetLeague(match);
        leagueInfoBanner.SetOnlinePlayer(match);
        scoreboard.SetTeams(match);
        scoreboard.Initialize();
        if (match is MatchScheduleData scheduled)
            SetScheduleInfos(scheduled);
    }

    /// <summary>A result that arrived while the window was minimised is not announced.</summary>
    protected override void OnUpdate()
    {
        // CanCollect keeps a collection that is already under way from being cut short.
        if (IsActive && CanCollect && match is { HasFinished: true })
            UIWrapper.ClosePopup(this);
    }

    void SetScheduleInfos(MatchScheduleData match)
    {
        // DateTime.MinValue stands for an unknown start, for which the schedule is not shown.
        scoreboard.ShowScheduleInfo(match.Schedule.StartDateTime != DateTime.MinValue);
        scoreboard.SetDate(match.Schedule.StartDateTime, match.IsLive);
        // A live match has no countdown, so its counter text is emptied and the score is shown
        // instead.
        scoreboard.UpdateTimeCounter(match.IsLive ? "" : match.Schedule.GetStartTime());
        if (match.IsLive)
            scoreboard.UpdateScore(match.LiveScore);
    }

    void OnScoreChanged(MatchScheduleData changed)
    {
        // The event covers other matches too.
        if (changed.Id == MatchID)
            scoreboard.UpdateScore(changed.LiveScore);
    }

    void OnMatchEnded(string matchId)
    {
        // Without a stored result the popup stays open, as there is no final score to show.
        if (matchId != MatchID || Matches.GetEndedMatchScore(matchId) is not { } result)
            return;
        scoreboard.UpdateScore(result.Score);
        // Hiding the button makes CanCollect false, so neither a click nor OnUpdate acts on the
        // popup again while it closes.
        frame.button.Node.SetActive(false);
        UIWrapper.ClosePopup(this);
    }

    void OnCollected(WalletUpdates changes)
    {
        // The event is raised for the rewards of other popups too.
        if (Rewards.LastCollect.RewardId != MatchID)
            return;
        frame.StopSpinner();
        // The animation uses the amount that was really added to the wallet, not the configured
        // one. If the changes contain no such line for the product, the timer goes on and closes
        // the popup.
        if (changes.Updates.FirstOrDefault(update => update.ProductId == reward.ProductId) is { DeltaAmount: >= 0 } paid)
            StartRoutine(CollectReward((uint)paid.DeltaAmount));
    }

    /// <summary>
    /// The way out when no usable answer comes within three seconds.
    /// </summary>
    IEnumerator WaitForResponse()
    {
        yield return Wait.Seconds(WaitTime);
        UIWrapper.ClosePopup(this);
    }

    IEnumerator CollectReward(uint amount)
    {
        // Without this stop the timer could end the animation early: after an answer at 2 seconds
        // it would close the popup at 3, while the animation needs until 4.
        Stop(waitRoutine);
        waitRoutine = null;
        frame.Lock();
        Managers.Get<CurrencyFeedbackManager>()?.AddCurrency(amount, reward.ProductId, reward.icon.Rect.World, CurrencyFeedbackType.FullAnimation);
        yield return Wait.Seconds(DelayBeforePopupClose);
        UIWrapper.ClosePopup(this);
    }
}
