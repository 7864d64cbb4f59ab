using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>One promotion at run time: a state machine driven by dates and triggers. The members marked JsonInclude are stored.</summary>
public sealed partial class Offer
{
    [JsonInclude] List<ActionInfo> actionInfos = [];

    public Offer(OfferConfig config)
    {
        Config = config;
        StartTimestamp = config.StartDate;
        EndTimestamp = config.EndDate;
        EndOfActivationTimestamp = config.EndOfActivationDate;
        isAuto = config.IsAuto;
        isVisible = config.IsVisible;
        IsEnabled = config.IsEnabled;
        OfferPriority = config.OfferPriority;
        CreateTriggers();
    }

    [JsonConstructor]
    Offer() { }

    [JsonIgnore] public OfferConfig Config { get; private set; } = null!;

    [JsonInclude] public OfferState OfferState { get; private set; }

    [JsonInclude] public bool IsInterrupted { get; private set; }

    [JsonInclude] public bool IsEnabled { get; private set; }

    [JsonInclude] public long StartTimestamp { get; private set; }

    [JsonInclude] public long EndTimestamp { get; private set; }

    [JsonInclude] public long EndOfActivationTimestamp { get; private set; }

    [JsonInclude] public long LastActivationTimestamp { get; private set; } = -1;

    /// <summary>The last clock value that the offer accepted. Only a reset moves it back.</summary>
    [JsonInclude] public long CurrentTimestamp { get; private set; } = -1;

    [JsonInclude] public int OfferPriority { get; private set; }

    [JsonIgnore] public bool IsOfferKilled => OfferState == OfferState.Killed;

    static PromoSystem Promos => PromoSystem.Instance;

    bool IsRunning => OfferState is not (OfferState.NotStarted or OfferState.Killed);

    /// <summary>Attaches the configuration to a stored offer. The stored dates, state and counters take precedence over it.</summary>
    public void SetConfigAfterLoad(OfferConfig config)
    {
        if (Config is not null)
        {
            Log.Warning($"Trying to set state to an offer that already has a valid Config : {Config.OfferName}");
            return;
        }

        Config = config;
        config.ProcessDataAccesses(nameof(config.ShouldInstanceOffer));
        if (!config.ShouldInstanceOffer)
            return;
        config.ProcessDataAccesses(nameof(config.StoreChanges), nameof(config.NotificationConfigs));
        AttachTriggers();
    }

    public void UpdateOfferPriority()
    {
        Config.ProcessDataAccesses(nameof(Config.OfferPriority));
        OfferPriority = Config.OfferPriority;
    }

    public int GetActionCount(string actionId) => actionInfos.Find(info => info.ActionId == actionId)?.Count ?? 0;

    public void IncreaseActionCount(string actionId)
    {
        if (actionInfos.Find(info => info.ActionId == actionId) is { } info)
            info.Count++;
        else
            actionInfos.Add(new ActionInfo { ActionId = actionId, Count = 1 });
    }

    public void OnActionSuccess(bool dismiss, bool deactivate, bool kill, IPromotionComponent? component)
    {
        if (!(dismiss || deactivate || kill) || !IsEnabled)
            return;
        if (kill)
        {
            SetOfferState(OfferState.Killed, CurrentTimestamp);
            // Unless a focused display postpones the deactivation, that has already closed the display.
            if (!shouldCloseFocusedOfferDisplay)
                return;
        }
        else if (deactivate)
        {
            BadgeEndTrigger.ResetAndDisable();
            PopupTrigger.ResetAndDisable();
            if (!shouldCloseFocusedOfferDisplay)
            {
                SetOfferState(OfferState.WaitWakeUpTrigger, CurrentTimestamp);
                return;
            }
        }

        component?.CloseDisplay();
    }

    /// <summary>The seconds until the badge end or the end date, whichever is first; -1 if there is neither or the offer is not active.</summary>
    public long GetBadgeRemainingTime()
    {
        if (OfferState != OfferState.Active)
            return -1;
        var end = BadgeEndTrigger?.TimeOfNextActivation() ?? -1;
        if (end < 0 || (EndTimestamp != -1 && EndTimestamp < end))
            end = EndTimestamp;
        return end < 1 || end < CurrentTimestamp ? -1 : end - CurrentTimestamp;
    }

    /// <summary>When the active period ends. -1 for an offer without an end date, even if its badge end is known.</summary>
    public double GetEndTimestamp()
    {
        if (OfferState != OfferState.Active || CurrentTimestamp < 0)
            return -1;
        var badgeEnd = BadgeEndTrigger?.TimeOfNextActivation() ?? -1;
        if (badgeEnd > CurrentTimestamp && badgeEnd < EndTimestamp)
            return badgeEnd;
        return EndTimestamp > CurrentTimestamp ? EndTimestamp : -1;
    }

    /// <summary>The time until the given end or, if that is negative, until the offer's own; never below zero.</summary>
    public TimeSpan GetRemainingActiveTime(double endTimestamp = -1)
    {
        var end = endTimestamp < 0 ? GetEndTimestamp() : endTimestamp;
        return TimeSpan.FromSeconds(Math.Max(0, end - Promos.CurrentTimestamp));
    }

    /// <summary>Restarts a running offer and clears its use counts, for the flow simulator.</summary>
    public void Reset()
    {
        if (!IsEnabled || !IsRunning)
            return;
        isAuto = Config.IsAuto;
        actionInfos = [];
        SetOfferState(OfferState.NotStarted, CurrentTimestamp);
    }
}
