namespace Gridora.Services;

public enum LinkDestinationPage
{
    None,
    Competitions,
    Actions,
    Notifications,
    Club,
}
