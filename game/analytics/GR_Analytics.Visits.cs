/*
 * Fills and sends the records of four visits: plays, shop, match and training. Each Enter method
 * returns if its visit is already running, copies the current game state into the record and
 * starts it. Each Exit method returns unless its visit is running, picks an end reason and goes
 * through End, which sends the record. The records are reused from visit to visit. OnCreateSession
 * calls the same Exit methods after a reconnection, and slot responses feed both spin visits in
 * between.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Ui;
using Varnu.Slot;

namespace Gridora.Analytics;

// The four visits. UIStateDetector starts, pauses and ends them.
public sealed partial class GR_Analytics
{
    const string Disconnected = "disconnected";
    const string TimeExpired = "time_expired";
    const string Back = "back";

    readonly ActionVisitData actionData = new();
    readonly ShopVisitData shopVisitData = new();
    readonly MatchInteractionData matchInteractionData = new();
    readonly TrainingActionData trainingActionData = new();

    VisitData[] Visits => [actionData, shopVisitData, matchInteractionData, trainingActionData];

    static TrainingManager? Trainings => Managers.Get<TrainingManager>();

    static int UserTier => (int)(Trainings?.GetUserTier ?? 0);

    static bool IsTrainingSlot => Managers.Get<GR_NavigationManager>()?.IsTrainingSlot() == true;

    static MatchScheduleData? SubscribedMatch => Matches?.GetOnGoingMatchSchedule(Managers.Get<MatchSubscriptionManager>()?.SubscribedMatchId ?? "");

    /// <param name="buttonPlacement">The name of the button's node.</param>
    public void OnShopButtonPressed(string buttonPlacement) => shopVisitData.ShopButtonPlacement = buttonPlacement;

    public void OnInAppPurchaseEvent(ulong eventId) => shopVisitData.OnInAppPurchaseEvent(eventId);

    public void OnSoftPurchaseEvent(ulong eventId) => shopVisitData.OnVirtualPurchaseEvent(eventId);

    /// <summary>
    /// Both spin visits take the multiplier, whichever of them is running.
    /// </summary>
    public void OnEnergyMultiplierChange(int index) => actionData.EnergyMultiplierIndex = trainingActionData.EnergyMultiplierIndex = index;

    public void OnActionLeave() => actionData.PauseVisit();

    public void OnActionComeBack() => actionData.ResumeVisit();

    public void OnTrainingActionLeave() => trainingActionData.PauseVisit();

    public void OnTrainingActionComeBack() => trainingActionData.ResumeVisit();

    public void OnMatchLeave() => matchInteractionData.PauseVisit();

    public void OnMatchComeBack() => matchInteractionData.ResumeVisit();

    public void OnActionEnter()
    {
        // The training slot has its own visit, so a spin screen starts one of the two, not both.
        if (IsTrainingSlot || actionData.IsVisitStarted)
            return;
        var match = SubscribedMatch;
        (actionData.MatchId, actionData.IsMatchLive, actionData.TimeToMatchIsLiveSeconds) = (match?.Id ?? "", match is { IsLive: true }, SecondsToStart(match));
        // After a reconnection the plays arrive later than the player returns. The last visit's play is still the current one.
        if (Managers.Get<ActionsManager>() is { } plays && plays.GetAction() is { } play)
        {
            var (own, other) = Sides(play);
            actionData.ActionId = play.Id;
            actionData.ActionNumber = plays.GetActionNumber(play.Id);
            actionData.ActionType = play.IsPlayerOwner(PlayerData.UserInfo.UserId) ? "Attack" : "Assist";
            (actionData.TeamId, actionData.TeamProgression) = (own.TeamId, (int)own.GetCurrentPoints());
            (actionData.OpponentTeamId, actionData.OpponentTeamProgression) = (other.TeamId, (int)other.GetCurrentPoints());
            // Holds the yards at entry while the visit runs; OnActionExit subtracts them. A player
            // missing from the own team's list starts at 0.
            actionData.YardPoints = OwnYards(play) ?? 0;
        }

        actionData.SetOpeningState();
        actionData.StartVisit();
    }

    public void OnActionExit(string? reason = null)
    {
        if (!actionData.IsVisitStarted)
            return;
        // Looks up the play by the id stored at entry, because the current play may be another one
        // by now.
        var play = Managers.Get<ActionsManager>()?.GetAction(actionData.ActionId);
        var (yardsBefore, yards) = (actionData.YardPoints, OwnYards(play));
        // Turns the entry value into the gain: 30 at entry and 45 now gives 15. The minus binds
        // before ??, so an unknown current value gives 0.
        actionData.YardPoints = yards - yardsBefore ?? 0;
        actionData.SetClosingState();
        // The first match wins: the caller's reason, empty energy, a finished play, then the page.
        // Running dry in a play that has also finished is thus energy_over.
        End(actionData, reason ?? (PlayerData.UserWallet.Energy == 0 ? "energy_over"
            : play is { HasFinished: true } ? TimeExpired
            : CurrentPage == "ActionsPage" ? Back : CurrentPage));
        // The next visit counts from here if it starts before the plays have arrived.
        actionData.YardPoints = yards ?? yardsBefore;
    }

    public void OnTrainingActionEnter()
    {
        if (!IsTrainingSlot || trainingActionData.IsVisitStarted)
            return;
        Describe(trainingActionData, "Play", Trainings?.GetTraining()?.Id ?? "");
        // Both tiers start equal; OnTrainingTierUpdate and the exit move only TierIdOut, so the
        // pair shows the climb during the visit.
        trainingActionData.TierIdIn = trainingActionData.TierIdOut = UserTier;
        trainingActionData.SetOpeningState();
        trainingActionData.StartVisit();
    }

    public void OnTrainingActionExit(string? reason = null)
    {
        // Without a training manager the visit stays running and nothing is sent.
        if (!trainingActionData.IsVisitStarted || Trainings is not { } trainings)
            return;
        trainingActionData.SetClosingState();
        trainingActionData.TierIdOut = UserTier;
        // Asks for the training by the id noted at entry. A training that has ended beats the
        // page, and MainPage counts as going back.
        End(trainingActionData, reason ?? (trainings.GetTraining(trainingActionData.TrainingId) is { IsEnded: true } ? TimeExpired
            : CurrentPage == "MainPage" ? Back : CurrentPage));
    }

    public void OnTrainingTierUpdate()
    {
        if (trainingActionData.IsVisitStarted)
            trainingActionData.TierIdOut = UserTier;
    }

    public void OnTrainingRewardCollected(TrainingRewardData reward) => Collected("Collect", reward).Send();

    public void OnTrainingTierRewardCollected()
    {
        // Needs a running visit, since the entry tier in the event comes from it.
        if (!trainingActionData.IsVisitStarted || Rewards?.GetTrainingTierClosedReward() is not { } reward)
            return;
        var collected = Collected("CollectTier", reward);
        (collected.TierIdIn, collected.TierIdOut) = (trainingActionData.TierIdIn, UserTier);
        collected.Send();
        OnTrainingTierUpdate();
    }

    public void OnShopEnter()
    {
        if (shopVisitData.IsVisitStarted)
            return;
        shopVisitData.StartVisit();
        shopVisitData.Placement = PreviousPage;
        // Takes the earliest unfinished match. One already under way gives a negative number, and
        // no match gives 0.
        shopVisitData.SecondsToLive = SecondsToStart(
            Matches?.GetMatches<MatchScheduleData>().Where(match => !match.HasFinished).MinBy(match => match.Schedule.StartDateTime));
    }

    public void OnShopExit()
    {
        if (shopVisitData.IsVisitStarted)
            End(shopVisitData, "");
    }

    public void OnMatchEnter()
    {
        var visit = matchInteractionData;
        var teamId = PlayerData.UserInfo.TeamId;
        if (visit.IsVisitStarted || SubscribedMatch is not { } match || !match.IsPlayedBy(teamId))
            return;
        (visit.MatchId, visit.TeamId, visit.InteractionType, visit.SecondsToLive) = (match.Id, teamId, "Play", SecondsToStart(match));
        visit.OpponentTeamId = match.FirstTeamId == teamId ? match.SecondTeamId : match.FirstTeamId;
        // With no opponent known yet the visit doesn't start, though its fields are already
        // filled.
        if (visit.OpponentTeamId.Length > 0)
            visit.StartVisit();
    }

    /// <summary>
    /// A finished match gives time_expired and MainPage gives back; other pages leave the reason
    /// empty, where the spin visits would name the page.
    /// </summary>
    public void OnMatchExit(string? reason = null)
    {
        if (matchInteractionData.IsVisitStarted)
            End(matchInteractionData, reason ?? (Matches?.GetOnGoingMatchSchedule(matchInteractionData.MatchId) is { HasFinished: true } ? TimeExpired
                : CurrentPage == "MainPage" ? Back : ""));
    }

    static void End(VisitData visit, string reason)
    {
        visit.EndReason = reason;
        visit.EndVisit();
        visit.Send();
    }

    /// <summary>
    /// Whole seconds, cut towards zero, so 59.9 gives 59. Negative once the start has passed: 90
    /// seconds after it gives -90.
    /// </summary>
    static int SecondsToStart(MatchScheduleData? match) =>
        match is null ? 0 : (int)(match.Schedule.StartDateTime - DateTimeUtils.GetCurrentTime()).TotalSeconds;

    static (MatchPlay.ActionTeam Own, MatchPlay.ActionTeam Other) Sides(MatchPlay.ActionData play) =>
        play.FirstTeam.TeamId == PlayerData.UserInfo.TeamId ? (play.FirstTeam, play.SecondTeam) : (play.SecondTeam, play.FirstTeam);

    /// <summary>
    /// Null means unknown: no play, or the player isn't listed in the own team. Callers replace it
    /// with 0 or the earlier value.
    /// </summary>
    static int? OwnYards(MatchPlay.ActionData? play)
    {
        var userId = PlayerData.UserInfo.UserId;
        return play is null ? null : (int?)Sides(play).Own.TeamPlayers.Find(player => player.Id == userId)?.Points;
    }

    static void Describe(TrainingActionData record, string interactionType, string trainingId)
    {
        (record.InteractionType, record.TrainingId) = (interactionType, trainingId);
        (record.TeamId, record.PlayerLevel) = (PlayerData.UserInfo.TeamId, (int)PlayerData.UserSkill.Level);
        record.SeasonId = Managers.Get<DivisionsManager>()?.GetCurrentDivisionIndex() ?? 0;
        // Normal needs a tutorial manager that reports no tutorial in progress; without the
        // manager the type is FTUE.
        record.TrainingType = Tutorial is { IsInProgress: false } ? "Normal" : "FTUE";
    }

    /// <summary>A record of its own, so that a running visit keeps its values.</summary>
    static TrainingActionData Collected(string interactionType, TrainingRewardData reward)
    {
        var record = new TrainingActionData { Rewards = [.. reward.Rewards.Select(line => Events.Reward(line.ProductId, line.Amount))] };
        Describe(record, interactionType, reward.EventId);
        return record;
    }

    /// <summary>
    /// Hooks one visit to the rewards of the two minigames, skipping those that don't exist. Call
    /// it once for each visit, since a second call would deliver each reward twice.
    /// </summary>
    static void FollowMinigames(SpinVisitData visit)
    {
        var minigames = Managers.Get<MiniGameManager>();
        if (minigames?.Get<ChooseAndTapMinigame>() is { } throwing)
            throwing.OnChooseAndTapMinigameGetReward += visit.OnChooseAndTapMinigameGetReward;
        if (minigames?.Get<GiftingMinigame>() is { } gifting)
            gifting.OnGiftingMinigameGetReward += visit.OnGiftingMinigameGetReward;
    }

    void OnSlotResponseReceived(SlotResponse response)
    {
        // A response without cards isn't a roll for the tutorial, but both visits still receive
        // it.
        if (response.Cards is { CardsIds.Count: > 0 })
            OnTutorialRoll();
        actionData.OnSlotResponseReceived(response);
        trainingActionData.OnSlotResponseReceived(response);
    }
}
