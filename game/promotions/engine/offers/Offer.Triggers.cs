/*
 * Creates or restores the offer's triggers and holds the callbacks that turn their firing into
 * effects. Start, wake-up, badge end, kill and reset lead to SetOfferState; interrupt and resume
 * take the offer away and bring it back without changing its state; popup and dismiss take turns
 * in showing the displays again. A new offer goes through CreateTriggers, a stored one through
 * AttachTriggers, and both use the same callbacks.
 */
using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

// The nine triggers and what their activations do.
public sealed partial class Offer
{
    public const string DISMISS_TRIGGER_NAME = "DismissTrigger";
    public const string DISMISS_DISPLAYS_EVENT = "DismissDisplays";

    /// <summary>
    /// Stays null in a new offer whose configuration has none, as do the other configured triggers.
    /// </summary>
    [JsonInclude] public Trigger? StartTrigger { get; private set; }

    [JsonInclude] public Trigger? WakeUpTrigger { get; private set; }

    [JsonInclude] public Trigger? BadgeEndTrigger { get; private set; }

    [JsonInclude] public Trigger? InterruptTrigger { get; private set; }

    [JsonInclude] public Trigger? ResumeTrigger { get; private set; }

    [JsonInclude] public Trigger? KillTrigger { get; private set; }

    [JsonInclude] public Trigger? ResetTrigger { get; private set; }

    [JsonInclude] public Trigger? PopupTrigger { get; private set; }

    /// <summary>
    /// Built in code rather than configured, and left out of GetTriggers.
    /// </summary>
    [JsonInclude] public Trigger? DismissTrigger { get; private set; }

    /// <summary>All but the kill and reset triggers, which keep running while the offer is disabled.</summary>
    Trigger?[] TriggersOfEnabledOffer => [StartTrigger, WakeUpTrigger, ResumeTrigger, BadgeEndTrigger, InterruptTrigger, PopupTrigger, DismissTrigger];

    /// <summary>In the order of <see cref="OfferConfig.GetTriggerConfigs"/>.</summary>
    public IEnumerable<Trigger> GetTriggers() =>
        new[] { StartTrigger, BadgeEndTrigger, WakeUpTrigger, InterruptTrigger, ResumeTrigger, PopupTrigger, ResetTrigger, KillTrigger }.OfType<Trigger>();

    public void EnableDismissTrigger() => DismissTrigger.SetEnabled(true);

    public void ResetDismissTrigger() => DismissTrigger.ResetAndDisable();

    public void ActivatePopUpTriggerAndDeactivateDismissTrigger()
    {
        EnablePopUpTrigger();
        ResetDismissTrigger();
    }

    void CreateTriggers()
    {
        StartTrigger = Config.StartTriggerConfig?.InstantiateTrigger(StartTriggerActivated);
        WakeUpTrigger = Config.WakeUpTriggerConfig?.InstantiateTrigger(WakeUpTriggerActivated);
        BadgeEndTrigger = Config.BadgeEndTriggerConfig?.InstantiateTrigger(BadgeEndTriggerActivated);
        InterruptTrigger = Config.InterruptTriggerConfig?.InstantiateTrigger(InterruptTriggerActivated);
        ResumeTrigger = Config.ResumeTriggerConfig?.InstantiateTrigger(ResumeTriggerActivated);
        KillTrigger = Config.KillTriggerConfig?.InstantiateTrigger(KillTriggerActivated);
        ResetTrigger = Config.ResetTriggerConfig?.InstantiateTrigger(ResetTriggerActivated);
        PopupTrigger = Config.PopupTriggerConfig?.InstantiateTrigger(PopupTriggerActivated);
        SetupDismissTrigger();
    }

    /// <summary>
    /// Gives each stored trigger its configuration and callback again, in place of CreateTriggers.
    /// </summary>
    void AttachTriggers()
    {
        StartTrigger = StartTrigger.Restore(Config.StartTriggerConfig, StartTriggerActivated);
        BadgeEndTrigger = BadgeEndTrigger.Restore(Config.BadgeEndTriggerConfig, BadgeEndTriggerActivated);
        KillTrigger = KillTrigger.Restore(Config.KillTriggerConfig, KillTriggerActivated);
        ResetTrigger = ResetTrigger.Restore(Config.ResetTriggerConfig, ResetTriggerActivated);
        PopupTrigger = PopupTrigger.Restore(Config.PopupTriggerConfig, PopupTriggerActivated);
        ResumeTrigger = ResumeTrigger.Restore(Config.ResumeTriggerConfig, ResumeTriggerActivated);
        WakeUpTrigger = WakeUpTrigger.Restore(Config.WakeUpTriggerConfig, WakeUpTriggerActivated);
        InterruptTrigger = InterruptTrigger.Restore(Config.InterruptTriggerConfig, InterruptTriggerActivated);
        SetupDismissTrigger();
    }

    void SetupDismissTrigger()
    {
        // An offer named Spring listens for DismissDisplays_Spring. A stored trigger is kept if
        // Restore returns one; otherwise a new one is made.
        var config = TriggerOnEvent.GenerateConfig(DISMISS_TRIGGER_NAME, 1, MultiTriggerEventInfo.AllOf($"{DISMISS_DISPLAYS_EVENT}_{Config.OfferName}"), []);
        DismissTrigger = DismissTrigger.Restore(config, DismissTriggerActivated) ?? config.InstantiateTrigger(DismissTriggerActivated);
    }

    void SetupInterruptState(long time)
    {
        // Without an interrupt trigger, IsInterrupted is left alone. Otherwise the offer begins
        // uninterrupted, with the interrupt trigger on and the resume trigger off, since the two
        // take turns.
        if (InterruptTrigger is null)
            return;
        IsInterrupted = false;
        ResumeTrigger.SetEnabled(false);
        InterruptTrigger.SoftResetTrigger();
        InterruptTrigger.EnableAt(time);
    }

    void EnablePopUpTrigger()
    {
        // A missing popup trigger gives null, which is not equal to false, so it is skipped just
        // like one that has used up its activations.
        if (PopupTrigger?.ReachedMaxActivations() == false)
            PopupTrigger.EnableAt(CurrentTimestamp);
    }

    /// <summary>Stops a trigger that has fired, and returns the time of its activation.</summary>
    long Consume(Trigger? trigger)
    {
        // Read before the soft reset. If a trigger fired at 500 while the clock jumped to 900, the
        // next state begins at 500, so its own triggers are enabled as of then.
        var time = trigger.GetLastActivationTimestamp(CurrentTimestamp);
        trigger?.SoftResetTrigger();
        trigger.SetEnabled(false);
        return time;
    }

    void StartTriggerActivated()
    {
        if (!IsEnabled || OfferState != OfferState.WaitStartTrigger)
            return;
        if (IsActivationOver(CurrentTimestamp))
            SetOfferState(OfferState.Killed, CurrentTimestamp);
        else
            SetOfferState(OfferState.Active, Consume(StartTrigger));
    }

    void WakeUpTriggerActivated()
    {
        if (!IsEnabled)
            return;
        if (OfferState == OfferState.WaitWakeUpTrigger)
            SetOfferState(OfferState.WaitStartTrigger, Consume(WakeUpTrigger));
        else
            Log.Info($"PromotionOffer {Config.OfferName} WakeUpTriggerActivated: Not waiting for wake up trigger, skipping...");
    }

    void BadgeEndTriggerActivated()
    {
        if (!IsEnabled || OfferState != OfferState.Active)
            return;
        // Must come before SetOfferState: without wake-up and start triggers, that call can enter
        // Active again and enable this trigger, and consuming it afterwards would switch it off.
        var time = Consume(BadgeEndTrigger);
        PopupTrigger.ResetAndDisable();
        SetOfferState(OfferState.WaitWakeUpTrigger, time);
    }

    void InterruptTriggerActivated()
    {
        // OfferState stays as it is; IsInterrupted alone records the pause, and UpdateIsEnabled
        // reads it to choose which of the two triggers to enable again.
        IsInterrupted = true;
        InterruptTrigger.SetEnabled(false);
        Promos.DeactivateStoreChange(Config.StoreChanges);
        Promos.OfferDeactivated(this);
        PopupTrigger.SetEnabled(false);
        ResumeTrigger?.SoftResetTrigger();
        ResumeTrigger.EnableAt(CurrentTimestamp);
    }

    void ResumeTriggerActivated()
    {
        IsInterrupted = false;
        ResumeTrigger.SetEnabled(false);
        // The effects come back only for an active offer; in another state, just the interrupt
        // trigger is made ready again.
        if (OfferState == OfferState.Active)
        {
            PopupTrigger.SetEnabled(true);
            Promos.OfferActivated(this);
            Promos.ActivateStoreChange(Config.StoreChanges);
            // The game undid the offer's effects when it was interrupted, and applies them to an offer that becomes ready.
            if (IsReady)
                SetIsReady(true);
        }

        InterruptTrigger?.SoftResetTrigger();
        InterruptTrigger.EnableAt(CurrentTimestamp);
    }

    void KillTriggerActivated()
    {
        // There is no test of IsEnabled, as a disabled offer can still be killed.
        if (IsRunning)
            SetOfferState(OfferState.Killed, KillTrigger.GetLastActivationTimestamp(CurrentTimestamp));
    }

    void ResetTriggerActivated()
    {
        // When the time given by ProcessTime fires this and the start date has passed, the offer
        // starts again in the same pass, because the state is examined after these triggers.
        if (IsRunning)
            SetOfferState(OfferState.NotStarted, CurrentTimestamp);
    }

    void PopupTriggerActivated()
    {
        PopupTrigger?.SoftResetTrigger();
        if (!IsEnabled)
            return;
        // Clearing Shown makes the displays due again for IsAutoDisplay. The trigger then rests
        // until it is enabled again, for example on dismissal.
        ResetPromotionDisplays();
        PopupTrigger.SetEnabled(false);
        Promos.AddOfferToComponents(this);
    }

    void DismissTriggerActivated()
    {
        // Dismissing hands over to the popup trigger, enabled as of the current time unless its
        // activations are used up.
        Promos.RemoveOfferFromComponents(this);
        ResetDismissTrigger();
        EnablePopUpTrigger();
    }
}
