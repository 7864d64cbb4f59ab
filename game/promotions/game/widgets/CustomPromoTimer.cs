using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Supplies an end time other than the offer's own.</summary>
public abstract class CustomPromoTimer : Component
{
    /// <summary>In local time; the minimum value if there is none.</summary>
    public abstract DateTime GetEndDateTime();
}
