using Gridora.Competitions;
using Gridora.Core;
using Gridora.Rules;

namespace Gridora.Promotions;

/// <summary>The end of the final that the special deal belongs to.</summary>
public sealed class CustomPromoTimerFinalsSpecialDeal : CustomPromoTimer
{
    public override DateTime GetEndDateTime() =>
        GR_RuledActions.Instance?.FinalsSpecialDealPersistence.Data is { MatchId: { Length: > 0 } matchId }
        && Managers.Get<MatchesManager>()?.GetMatch(matchId) is MatchScheduleData match
            ? match.Schedule.EndDateTime
            : DateTime.MinValue;
}
