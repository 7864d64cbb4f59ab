/*
 * Passes recurring local times, whose parts may each mean "any", to TriggerOnRecurringDate.
 */
namespace Gridora.Promotions;

public sealed class TriggerOnRecurringDateConfig : TriggerConfig
{
    public DateComponents[] ActivationDates { get; set; } = [];

    public override Trigger InstantiateTrigger(Action? callback) => new TriggerOnRecurringDate(this, callback);
}
