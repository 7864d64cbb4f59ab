namespace Gridora.Services;

/// <summary>The screen that a link asks for.</summary>
public sealed record DeepLinkDestinationData(
    LinkDestinationPage DestinationPage = LinkDestinationPage.None, LinkDestinationPopup DestinationPopup = LinkDestinationPopup.None);
