using Gridora.Engine;

namespace Gridora.Promotions;

public interface IPromotionComponentManager : IGenericPromotionComponentManager
{
    /// <summary>Returns whether the display was placed and shown.</summary>
    bool ShowDisplay(Node holder);

    void RemoveDisplay(bool forceExit);
}
