using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Drawing that is specific to a visual. It is set up each time the visual is placed.</summary>
public abstract class UIPromoCustomGfxAbstractBehaviour : Component
{
    public abstract void SetupCustomGfx();
}
