/*
 * Passes a promotion event's name and parameters to GR_Analytics, without its FlagName; with no
 * instance nothing is sent.
 */
using Gridora.Analytics;

namespace Gridora.Promotions;

public sealed class GR_OrbiskDelegate : DefaultOrbiskDelegate
{
    public override void PostOrbiskEvent((string EventName, string FlagName) eventPair, Dictionary<string, object> parameters) =>
        GR_Analytics.Instance?.OnPromotionEvent(eventPair.EventName, parameters);
}
