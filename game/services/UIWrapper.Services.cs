/*
 * Opens the screens that links, news and server messages ask for. TryToOpenAppLink takes the
 * waiting destination from AppLinksManager, opens its page through TryToOpenDestination and then
 * puts a popup on top if the link names one. OpenAnnouncements shows active news and then goes on
 * to the server's message.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Notifications;
using Gridora.Player;
using Gridora.Services;
using Gridora.Shop;
using Gridora.Teams;

namespace Gridora.Ui;

public static partial class UIWrapper
{
    public static partial bool TryToOpenAppLink()
    {
        // The tutorial is checked first, so a link that arrives during it is not taken and waits
        // for a later call. Once taken, the link is gone, even if this method then returns false.
        if (Managers.Get<ITutorial>() is { IsInProgress: true } || Managers.Get<AppLinksManager>()?.RequestAndResetAppLinkData() is not { } link)
            return false;
        // A link with a popup but no page still passes: TryToOpenDestination opens the home page,
        // and the popup goes on top.
        if (link is { DestinationPage: LinkDestinationPage.None, DestinationPopup: LinkDestinationPopup.None } || !TryToOpenDestination(link.DestinationPage))
            return false;
        if (link.DestinationPopup == LinkDestinationPopup.Shop)
            OpenPopup<UIShopPopup>();
        else if (link.DestinationPopup == LinkDestinationPopup.Friends)
        {
            // The home page is already open at this point, so false does not mean that the screen
            // is unchanged.
            if (!GR_PlayersManager.IsLoggedWithFacebook)
                return false;
            OpenFriendsPopup();
        }

        return true;
    }

    /// <summary>Opens the home page and then the destination, so that going back leads home. False if there is no match to show.</summary>
    public static bool TryToOpenDestination(LinkDestinationPage page)
    {
        var match = Managers.Get<MatchesManager>()?.GetMatches<MatchScheduleData>(sortedByDate: true).FirstOrDefault();
        // Checked before any page is opened, so a refusal leaves the screen as it was. It is also
        // what makes match! valid in the Actions case below.
        if (page == LinkDestinationPage.Actions && match is null)
            return false;

        OpenMainPage(closePopups: true);
        switch (page)
        {
            case LinkDestinationPage.Competitions:
                OpenPage<UILeaguesPage>();
                break;
            case LinkDestinationPage.Actions:
                // Only now, because the home page ends any subscription.
                Managers.Get<MatchSubscriptionManager>()?.SubscribeToMatch(match!.Id);
                OpenPage<UIActionsPage>();
                break;
            case LinkDestinationPage.Notifications:
                OpenPage<UINotificationsPage>();
                break;
            case LinkDestinationPage.Club:
                OpenPage<UIClubPage>();
                break;
        }

        return true;
    }

    /// <summary>Shows the server's one-off message, unless it has been shown before.</summary>
    public static void OpenServerMessage()
    {
        if (CurrentPopup is not UIGenericMessagePopup && Managers.Get<GenericMessageManager>()?.IsGenericMessageAvailable() == true)
            OpenPopup<UIGenericMessagePopup>();
    }

    private static partial void OpenAnnouncements()
    {
        // The negated pattern also holds when there is no tutorial manager, so news is shown then
        // too.
        if (Managers.Get<ITutorial>() is not { IsInProgress: true } && ConfigurationManager.Handler<WhatsNewConfigurationReader>().GetActiveWhatsNew() is not null)
            OpenPopup<UIWhatsNewPopup>();
        OpenServerMessage();
    }
}
