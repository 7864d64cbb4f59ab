namespace Gridora.Shop;

/// <summary>A pack: its contents, as amounts by wallet product id, and its name's text id.</summary>
public sealed record ProductExtraData(string ID, int NumberOfProducts, IReadOnlyDictionary<string, int> ExtraProducts, string NameId);
