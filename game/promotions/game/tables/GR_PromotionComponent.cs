namespace Gridora.Promotions;

/// <summary>The base of the game's display components.</summary>
public abstract class GR_PromotionComponent : PromotionComponent
{
    protected override bool ProcessesAllSets => true;
}
