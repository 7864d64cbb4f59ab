namespace Gridora.Promotions;

/// <summary>Marks the component that places the displays of the promotion component on the same node.</summary>
public interface IGenericPromotionComponentManager;
