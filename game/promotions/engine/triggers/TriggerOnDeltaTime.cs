using System.Text.Json.Serialization;

namespace Gridora.Promotions;

/// <summary>Activates periodically. Each activation carries its scheduled time, however late it happens.</summary>
public sealed class TriggerOnDeltaTime : Trigger
{
    public TriggerOnDeltaTime(TriggerOnDeltaTimeConfig config, Action? callback) : base(config, callback) => DeltaTime = config.DeltaTime;

    [JsonConstructor]
    TriggerOnDeltaTime() { }

    [JsonInclude] long StartTimestamp { get; set; } = -1;

    [JsonInclude] int DeltaTime { get; set; }

    bool IsDue => IsArmed && DeltaTime >= 1 && CurrentTimestamp - StartTimestamp >= DeltaTime;

    public override long TimeOfNextActivation() => TimeOfNextActivation(CurrentTimestamp, StartTimestamp);

    /// <summary>The next activation as seen at <paramref name="time"/>, if the period began at <paramref name="initialTime"/>.</summary>
    public long TimeOfNextActivation(long time, long initialTime) => time < 0 || initialTime + DeltaTime < time ? -1 : initialTime + DeltaTime;

    public override void SetCurrentTimestamp(long time)
    {
        if (!IsArmed || time < CurrentTimestamp)
            return;
        if (CurrentTimestamp < 0)
            StartTimestamp = time;
        CurrentTimestamp = time;
        if (!IsDue)
            return;
        var periods = ((TriggerOnDeltaTimeConfig)Config).AllowTriggerMoreThanOnceOnUpdate ? PromoSystem.MaxCatchUpSteps : 1;
        // The callback may reset or disable the trigger, which ends the catch-up.
        for (; periods > 0 && IsDue; periods--)
            Activate(StartTimestamp += DeltaTime);
    }

    public override void ResetTrigger()
    {
        base.ResetTrigger();
        StartTimestamp = -1;
    }

    public override void SoftResetTrigger() => CurrentTimestamp = StartTimestamp = -1;

    internal override bool Fits(TriggerConfig config) => config is TriggerOnDeltaTimeConfig;
}
