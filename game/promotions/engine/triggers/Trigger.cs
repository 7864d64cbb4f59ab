using System.Text.Json.Serialization;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>
/// Decides from the clock and from events when to activate, then calls its owner and publishes its follow-up events. Times are seconds
/// of the promotion clock, or -1 for none. The members marked JsonInclude are stored with the offer.
/// </summary>
[JsonDerivedType(typeof(TriggerOnEvent), "Event")]
[JsonDerivedType(typeof(TriggerOnDeltaTime), "DeltaTime")]
[JsonDerivedType(typeof(TriggerOnDate), "Date")]
[JsonDerivedType(typeof(TriggerOnRecurringDate), "RecurringDate")]
[JsonDerivedType(typeof(TriggerOnNestedAndTriggers), "AllOf")]
[JsonDerivedType(typeof(TriggerOnNestedOrTriggers), "AnyOf")]
[JsonDerivedType(typeof(TriggerOnNestedSequencedTriggers), "Sequence")]
public abstract class Trigger
{
    Action? callback;

    protected Trigger(TriggerConfig config, Action? callback)
    {
        Config = config;
        this.callback = callback;
        ResetTriggerEvent = new(config.ResetEventInfo, _ => ResetTrigger());
        EnableTriggerEvent = new(config.EnableEventInfo, _ => EnableTrigger());
        DisableTriggerEvent = new(config.DisableEventInfo, _ => DisableTrigger());
    }

    protected Trigger() { }

    [JsonIgnore] public TriggerConfig Config { get; private set; } = null!;

    /// <summary>Counted only if the activations are limited.</summary>
    [JsonInclude] public int NumActivations { get; private set; }

    [JsonInclude] public bool Enabled { get; private set; }

    [JsonInclude] public long LastActivationTimestamp { get; set; } = -1;

    [JsonInclude] protected long CurrentTimestamp { get; set; } = -1;

    protected bool IsArmed => Enabled && !ReachedMaxActivations();

    [JsonInclude] MultiTriggerEvent ResetTriggerEvent { get; set; } = new();

    [JsonInclude] MultiTriggerEvent EnableTriggerEvent { get; set; } = new();

    [JsonInclude] MultiTriggerEvent DisableTriggerEvent { get; set; } = new();

    /// <summary>When it will activate next, as far as that is known.</summary>
    public abstract long TimeOfNextActivation();

    public virtual void SetCurrentTimestamp(long time)
    {
        if (IsArmed && CurrentTimestamp < time)
            CurrentTimestamp = time;
    }

    public void EnableTrigger() => SetEnableAndUpdate(true);

    public void DisableTrigger() => SetEnableAndUpdate(false);

    public void SetEnableAndUpdate(bool enabled)
    {
        if (Enabled == enabled)
            return;
        Enabled = enabled;
        UpdateState();
    }

    public virtual void ResetTrigger()
    {
        ResetTriggerEvent.ResetTriggerEvents();
        EnableTriggerEvent.ResetTriggerEvents();
        DisableTriggerEvent.ResetTriggerEvents();
        NumActivations = 0;
        CurrentTimestamp = LastActivationTimestamp = -1;
    }

    /// <summary>Discards the clock and the progress towards the next activation, but not the count of activations.</summary>
    public virtual void SoftResetTrigger() => CurrentTimestamp = -1;

    public virtual bool CanActivate() => IsArmed;

    public bool ReachedMaxActivations() => Config.MaxActivations >= 1 && NumActivations >= Config.MaxActivations;

    /// <summary>Activates unconditionally; callers check <see cref="CanActivate"/> first.</summary>
    public virtual void Activate(long time)
    {
        Config.ProcessDataAccesses(nameof(Config.WillActivate));
        if (!Config.WillActivate)
        {
            SoftResetTrigger();
            return;
        }

        LastActivationTimestamp = time;
        if (Config.MaxActivations > 0)
            NumActivations++;
        callback?.Invoke();
        Config.ProcessDataAccesses(nameof(Config.OnActivateEvents));
        PromoEventDispatcher.PublishPromoEvents(Config.OnActivateEvents);
    }

    /// <summary>Attaches the configuration and the callback to a stored trigger, which then listens to its events again.</summary>
    public void SetConfigAfterLoad(TriggerConfig config, Action? callback)
    {
        if (Config is not null)
        {
            Log.Warning("Trying to set state to a trigger that already has a valid Config");
            return;
        }

        Config = config;
        this.callback = callback;
        OnLoaded();
    }

    /// <summary>Whether this stored trigger has the kind and shape of the configuration.</summary>
    internal abstract bool Fits(TriggerConfig config);

    protected virtual void OnLoaded()
    {
        ResetTriggerEvent.SetConfigAfterLoad(_ => ResetTrigger());
        EnableTriggerEvent.SetConfigAfterLoad(_ => EnableTrigger());
        DisableTriggerEvent.SetConfigAfterLoad(_ => DisableTrigger());
    }

    protected virtual void UpdateState()
    {
        ResetTriggerEvent.SetEnabled(Enabled || !Config.ResetOnDisable);
        EnableTriggerEvent.SetEnabled(true);
        DisableTriggerEvent.SetEnabled(Enabled);
        if (!Enabled && Config.ResetOnDisable)
            ResetTrigger();
    }
}
