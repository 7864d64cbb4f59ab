namespace Gridora.Services;

public enum LinkDestinationPage
{
    None,
    Competitions,
    Actions,
    Notifications,
    Club,
}

public enum LinkDestinationPopup
{
    None,
    Shop,
    Friends,
}

/// <summary>The screen that a link asks for.</summary>
public sealed record DeepLinkDestinationData(
    LinkDestinationPage DestinationPage = LinkDestinationPage.None, LinkDestinationPopup DestinationPopup = LinkDestinationPopup.None);
