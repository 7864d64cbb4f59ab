using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Marks the end of the promotion zone, or else the start of the relegation zone.</summary>
public sealed class LeagueStandingsPromotionData(bool isPromotion) : ListItemData
{
    public bool IsPromotion => isPromotion;
}
