namespace Gridora.Platform;

/// <summary>The screen of the <see cref="NewsBoard"/>.</summary>
public sealed class UINewsBoardPopup : UIArticlesPopup;
