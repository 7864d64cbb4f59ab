/*
 * Lets a layout state which promotion displays it offers and which components may show one, gives
 * it empty hooks for showing and closing, and refreshes the promotion components.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

public abstract class PromoLayoutDelegate : ILayoutDelegate
{
    public abstract LayoutDelegateDisplayType[] GetPromotionDisplayTypes();

    public abstract bool CanShowPromotionDisplayForComponent(IPromotionComponent component);

    public virtual void ComponentClosedDisplay(IPromotionComponent component) { }

    public virtual void ComponentWillShowDisplay(IPromotionComponent component) { }

    /// <summary>The promotion components on all active nodes, in hierarchy order.</summary>
    public virtual List<IPromotionComponent> GetIPromotionComponents() => [.. World.TopNodes.SelectMany(root => root.AllBelow<IPromotionComponent>())];

    public void RefreshPromotionComponents()
    {
        // The list is complete before the first Refresh, but IsOn and disabling are read just
        // before each one, so a component that an earlier refresh switched off is skipped.
        foreach (var component in GetIPromotionComponents().OfType<PromotionComponent>())
            if (component is { IsOn: true, disabling: false })
                component.Refresh();
    }
}
