/*
 * Activates at the dates listed in its configuration, with the timing left to the base class.
 */
using System.Text.Json.Serialization;

namespace Gridora.Promotions;

public sealed class TriggerOnDate : TriggerOnDateBase
{
    public TriggerOnDate(TriggerOnDateConfig config, Action? callback) : base(config, callback) { }

    [JsonConstructor]
    TriggerOnDate() { }

    /// <summary>
    /// The list may be unsorted, and a date equal to the time is skipped.
    /// </summary>
    public override long GetClosestActivationTimestamp(long time) =>
        ((TriggerOnDateConfig)Config).ActivationDates.Where(date => date > time).DefaultIfEmpty(-1).Min();

    internal override bool Fits(TriggerConfig config) => config is TriggerOnDateConfig;
}
