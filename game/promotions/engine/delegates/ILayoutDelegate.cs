namespace Gridora.Promotions;

/// <summary>The game's display types, and its rules for when a display may be shown.</summary>
public interface ILayoutDelegate
{
    LayoutDelegateDisplayType[] GetPromotionDisplayTypes();

    bool CanShowPromotionDisplayForComponent(IPromotionComponent component);

    void ComponentWillShowDisplay(IPromotionComponent component);

    void ComponentClosedDisplay(IPromotionComponent component);

    /// <summary>Called after a display has closed, so that other components may show theirs.</summary>
    void RefreshPromotionComponents();
}
