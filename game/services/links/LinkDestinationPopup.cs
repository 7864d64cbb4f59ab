namespace Gridora.Services;

public enum LinkDestinationPopup
{
    None,
    Shop,
    Friends,
}
