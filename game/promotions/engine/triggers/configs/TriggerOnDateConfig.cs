/*
 * Passes a fixed list of dates, held as long values, to TriggerOnDate.
 */
namespace Gridora.Promotions;

public sealed class TriggerOnDateConfig : TriggerConfig
{
    public long[] ActivationDates { get; set; } = [];

    public override Trigger InstantiateTrigger(Action? callback) => new TriggerOnDate(this, callback);
}
