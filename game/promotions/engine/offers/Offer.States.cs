/*
 * Moves an offer through its states as the clock advances. SetCurrentTimestamp accepts a time,
 * checks the end dates, applies a changed IsEnabled and then hands the time to the triggers, whose
 * callbacks come back into SetOfferState. That method is the one gate for state changes: it picks
 * an Enter method, which sets OfferState, and follows whatever state that method returns. The time
 * passed along is the moment of the change, which can lie before the current clock value.
 */
namespace Gridora.Promotions;

// The clock and the state changes.
public sealed partial class Offer
{
    public void SetCurrentTimestamp(long time)
    {
        if (IsOfferKilled || time < CurrentTimestamp)
            return;
        CurrentTimestamp = time;
        // The end date ends an offer in any state, the end of activation only one that is not
        // active: with an activation end of 500, an active offer goes on at 500, while a waiting
        // one is killed.
        if ((EndTimestamp >= 0 && time >= EndTimestamp) || (OfferState != OfferState.Active && IsActivationOver(time)))
        {
            CurrentTimestamp = EndTimestamp;
            SetOfferState(OfferState.Killed, time);
            return;
        }

        UpdateIsEnabled(time);
        ProcessTime(time);
    }

    bool IsActivationOver(long time) => EndOfActivationTimestamp >= 1 && time >= EndOfActivationTimestamp;

    void UpdateIsEnabled(long time)
    {
        Config.ProcessDataAccesses(nameof(Config.IsEnabled));
        if (Config.IsEnabled == IsEnabled)
            return;
        IsEnabled = Config.IsEnabled;
        if (!IsEnabled)
        {
            foreach (var trigger in TriggersOfEnabledOffer)
                trigger.SetEnabled(false);
            Promos.DeactivateStoreChange(Config.StoreChanges);
            Promos.OfferDeactivated(this);
            return;
        }

        // Without reenter, SetOfferState would return because the state is unchanged, and the
        // triggers switched off on disabling would stay off.
        SetOfferState(OfferState, time, reenter: true);
        if (OfferState != OfferState.Active)
            return;
        InterruptTrigger.SetEnabled(!IsInterrupted);
        InterruptTrigger.SetTimestamp(time);
        ResumeTrigger.SetEnabled(IsInterrupted);
        ResumeTrigger.SetTimestamp(time);
    }

    /// <summary>Time triggers change the state as they receive the time, so one call can pass through several states.</summary>
    void ProcessTime(long time)
    {
        // A disabled offer can still leave NotStarted, which enables its kill trigger; from the
        // next tick on, that trigger alone receives the time.
        if (!IsEnabled && OfferState != OfferState.NotStarted)
        {
            KillTrigger.SetTimestamp(time);
            return;
        }

        OfferState before;
        var steps = 0;
        // Repeats while the state changes, because the new state's triggers have not seen this
        // time yet; the step limit stops an offer that would cycle without end.
        do
        {
            before = OfferState;
            if (IsRunning)
            {
                KillTrigger.SetTimestamp(time);
                ResetTrigger.SetTimestamp(time);
                InterruptTrigger.SetTimestamp(time);
                ResumeTrigger.SetTimestamp(time);
            }

            switch (OfferState)
            {
                case OfferState.NotStarted when StartTimestamp <= time:
                    // With a start date of 100 and a first tick at 250, the wait begins at 100, so
                    // its triggers are enabled as of the planned start; without a date it begins
                    // at 250.
                    SetOfferState(OfferState.WaitStartTrigger, StartTimestamp < 0 ? time : StartTimestamp);
                    break;
                case OfferState.WaitStartTrigger:
                    StartTrigger.SetTimestamp(time);
                    break;
                case OfferState.Active:
                    PopupTrigger.SetTimestamp(time);
                    BadgeEndTrigger.SetTimestamp(time);
                    break;
                case OfferState.WaitWakeUpTrigger:
                    WakeUpTrigger.SetTimestamp(time);
                    break;
            }
        }
        while (OfferState != before && ++steps < PromoSystem.MaxCatchUpSteps);
    }

    void SetOfferState(OfferState state, long time, bool reenter = false)
    {
        // While disabled, an offer may only be started, reset or killed.
        var isBlocked = !IsEnabled && state is not (OfferState.NotStarted or OfferState.Killed) && OfferState != OfferState.NotStarted;
        if (IsOfferKilled || isBlocked || (state == OfferState && !reenter))
            return;
        var next = state switch
        {
            OfferState.NotStarted => EnterNotStarted(),
            OfferState.WaitStartTrigger => EnterWaitStartTrigger(time),
            OfferState.Active => EnterActive(time),
            OfferState.WaitWakeUpTrigger => EnterWaitWakeUpTrigger(time),
            _ => EnterKilled(),
        };
        // A state that leads straight on to another is not saved itself, and neither is a return
        // to NotStarted.
        if (next is not null)
            SetOfferState(next.Value, time);
        else if (state != OfferState.NotStarted)
            Promos.SaveOfferData(this);
    }

    // Each of these returns the state to continue into at once, if any.

    OfferState? EnterNotStarted()
    {
        DeactivateOffer();
        if (IsOfferKilled)
            return null;
        OfferState = OfferState.NotStarted;
        CurrentTimestamp = -1;
        foreach (var trigger in TriggersOfEnabledOffer.Append(KillTrigger))
            trigger.ResetAndDisable();
        LastActivationTimestamp = -1;
        return null;
    }

    OfferState? EnterWaitStartTrigger(long time)
    {
        if (IsActivationOver(time))
            return OfferState.Killed;
        // Read before OfferState is overwritten. The kill and reset triggers are enabled once per
        // run, so waking up or enabling the offer again doesn't restart them.
        var isFirstWait = OfferState == OfferState.NotStarted;
        OfferState = OfferState.WaitStartTrigger;
        if (isFirstWait)
        {
            KillTrigger.EnableAt(time);
            ResetTrigger.EnableAt(time);
        }

        if (!IsEnabled || OfferState != OfferState.WaitStartTrigger)
            return null;
        SetupInterruptState(time);
        StartTrigger.EnableAt(time);
        return StartTrigger is null ? OfferState.Active : null;
    }

    OfferState? EnterActive(long time)
    {
        OfferState = OfferState.Active;
        LastActivationTimestamp = time;
        // A postponed deactivation has not removed the store changes.
        if (!shouldCloseFocusedOfferDisplay)
            Promos.ActivateStoreChange(Config.StoreChanges);
        // The offer is active again, so dismissing the old display must no longer deactivate it.
        shouldCloseFocusedOfferDisplay = false;
        Promos.OfferActivated(this);
        PopupTrigger.EnableAt(time);
        BadgeEndTrigger.EnableAt(time);
        PromoManager.DeliveryDelegate?.RequestVisualAssets(Config);
        return null;
    }

    OfferState? EnterWaitWakeUpTrigger(long time)
    {
        // Closing a display publishes events, which may kill the offer.
        DeactivateOffer();
        if (IsOfferKilled)
            return null;
        OfferState = OfferState.WaitWakeUpTrigger;
        // With neither a wake-up nor a start trigger, the offer becomes active again within the
        // same call, or is killed if its activation period is over.
        if (WakeUpTrigger is null)
            return OfferState.WaitStartTrigger;
        WakeUpTrigger.EnableAt(time);
        SetupInterruptState(time);
        return null;
    }

    OfferState? EnterKilled()
    {
        DeactivateOffer();
        OfferState = OfferState.Killed;
        foreach (var trigger in TriggersOfEnabledOffer.Append(KillTrigger))
            trigger.SetEnabled(false);
        return null;
    }
}
