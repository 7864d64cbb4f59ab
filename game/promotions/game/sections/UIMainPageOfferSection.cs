namespace Gridora.Promotions;

/// <summary>The home page's carousel of offers.</summary>
public sealed class UIMainPageOfferSection : UIOfferSection;
