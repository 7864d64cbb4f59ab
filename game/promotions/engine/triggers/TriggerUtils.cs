namespace Gridora.Promotions;

/// <summary>Operations on optional triggers: each one accepts null.</summary>
public static class TriggerUtils
{
    public static bool IsTimeTrigger(this Trigger? trigger) => trigger is TriggerOnDateBase or TriggerOnDeltaTime;

    public static bool IsNestedTrigger(this Trigger? trigger) => trigger is TriggerOnNestedTriggersBase;

    /// <summary>An event trigger's own clock may lag, so the default is returned for it.</summary>
    public static long GetLastActivationTimestamp(this Trigger? trigger, long defaultTime) =>
        trigger.IsTimeTrigger() || trigger.IsNestedTrigger() ? trigger!.LastActivationTimestamp : defaultTime;

    public static void SetTimestamp(this Trigger? trigger, long time) => trigger?.SetCurrentTimestamp(time);

    public static void SetEnabled(this Trigger? trigger, bool enabled) => trigger?.SetEnableAndUpdate(enabled);

    public static void Reset(this Trigger? trigger) => trigger?.ResetTrigger();

    public static void EnableAt(this Trigger? trigger, long time)
    {
        trigger.SetEnabled(true);
        trigger.SetTimestamp(time);
    }

    public static void ResetAndDisable(this Trigger? trigger)
    {
        trigger.Reset();
        trigger.SetEnabled(false);
    }

    /// <summary>
    /// Attaches a stored trigger to its configuration. If the campaign has removed the trigger since, the result is null; if it has
    /// changed its kind or children, the result is a new trigger.
    /// </summary>
    public static Trigger? Restore(this Trigger? stored, TriggerConfig? config, Action callback)
    {
        if (stored is null || config is null)
            return null;
        if (stored.Fits(config))
        {
            stored.SetConfigAfterLoad(config, callback);
            return stored;
        }

        var replacement = config.InstantiateTrigger(callback);
        replacement.SetEnableAndUpdate(stored.Enabled);
        return replacement;
    }
}
