using Gridora.Engine;

namespace Gridora.Promotions;

public interface IPromotionCyclicTableComponentManager : IGenericPromotionComponentManager
{
    /// <summary>Returns whether the display was placed and shown.</summary>
    bool SwitchDisplay(Node holder, DisplayDirection direction);

    void RemoveTable();

    void OnNextOfferButtonClick();

    void OnPreviousOfferButtonClick();
}
