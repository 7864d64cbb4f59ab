using Gridora.Engine;
using Gridora.Rules;

namespace Gridora.Promotions;

/// <summary>The end of the active pack set.</summary>
public sealed class CustomPromoTimerShopPacks : CustomPromoTimer
{
    // Rounded up, so that the set has expired for the rules when the countdown reaches zero.
    public override DateTime GetEndDateTime() => GR_RuledActions.Instance?.GetActivePromoPacksPersistence()?.Data is { } data
        ? DateTime.UnixEpoch.AddSeconds(Math.Ceiling(data.EndPromoTimestamp)).AddMinutes(Math.Round((WallClock.Now - WallClock.UtcNow).TotalMinutes))
        : DateTime.MinValue;
}
