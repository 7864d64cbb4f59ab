namespace Gridora.Shop;

/// <summary>The contents of a pack: amounts by wallet product id.</summary>
public sealed record ProductExtraData(string ID, int NumberOfProducts, IReadOnlyDictionary<string, int> ExtraProducts);
