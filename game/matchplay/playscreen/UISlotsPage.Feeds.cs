/*
 * Turns chat messages and inbox entries into toasts, and posts the player's request for help to
 * the team chat. The toast methods share one check, ShowsToastFrom, which drops them while the
 * screen is closed. The outcome of a request appears as a balloon at the assist button, through
 * the two OnSendAssist methods.
 */
using System.Numerics;
using Gridora.Chat;
using Gridora.Core;
using Gridora.Notifications;
using Gridora.Player;
using SkiaSharp;

namespace Gridora.MatchPlay;

// Toasts for chat messages and inbox entries, and the request for help.
public sealed partial class UISlotsPage
{
    static GR_ChatManager TeamChat => Managers.Get<GR_ChatManager>()!;

    public void OnNewChatMessageReceived(ChatData message)
    {
        if (ShowsToastFrom(message.SenderId))
            toast.SetupNewChatItem(message);
    }

    public void ShowGiftToast(string senderId, string senderName, string productId, uint quantity)
    {
        if (ShowsToastFrom(senderId))
            toast.SetupNewGiftItem(senderId, senderName, productId, quantity);
    }

    /// <summary>Shows who took a helmet from the player. Other changes show nothing.</summary>
    public void ShowHelmetToast(string senderId, string productId, int delta)
    {
        if (ShowsToastFrom(senderId))
            toast.SetupNewHelmetItem(senderId, productId, delta);
    }

    /// <summary>
    /// Sorts inbox entries by their type; one that is neither a gift nor a standard entry is
    /// ignored.
    /// </summary>
    void NewNotificationReceived(NotificationBaseData entry)
    {
        if (entry is NotificationGiftData gift)
            ShowGiftToast(gift.SenderId, gift.SenderName, gift.ProductId, gift.Quantity);
        else if (entry is NotificationStandardData change)
            ShowHelmetToast(change.SenderId, change.ProductId, change.Delta);
    }

    /// <summary>Asks the club for help with the current play, in the chat.</summary>
    void Signal_OnAssistButton()
    {
        // Without a current match there is nothing to help with, so no request goes out and no
        // balloon appears.
        if (Matches.GetMatch("") is not { } match)
            return;
        var user = PlayerData.UserInfo;
        // A missing team yields a null logo name instead of stopping the request.
        var assistance = new ChatAssistanceContainer(
            match.MatchLeagueDetails.LeagueId, match.Id, Actions.CurrentActionId, match.FirstTeam?.LogoName, match.SecondTeam?.LogoName);
        TeamChat.SendChatRateLimiterRequest(user.TeamId, new ChatDataSentAssistance("", "", DateTimeUtils.GetCurrentTimeIso(), user.UserId, assistance));
    }

    /// <summary>
    /// Unlike a denial, this does not check for a running balloon, so a confirmation can take the
    /// place of an earlier denial.
    /// </summary>
    void OnSendAssistRequest(ChatData request) => ShowAssistBalloon("balloon_assistrequested");

    /// <summary>A second click must not replace the confirmation of the first.</summary>
    void OnSendAssistDenied()
    {
        if (!assistBalloonFeedback.IsRunning)
            ShowAssistBalloon("balloon_assistdenied");
    }

    /// <summary>
    /// The player's own actions raise no toast, except during the tutorial, where the sender is not
    /// checked. A closed screen blocks toasts in both cases.
    /// </summary>
    bool ShowsToastFrom(string senderId) => IsCurrentlyOpen && (senderId != PlayerData.UserInfo.UserId || Tutorial.IsInProgress);

    void ShowAssistBalloon([Names(NamesAttribute.Text)] string textId)
    {
        // The text has to be set up before the balloon is shown.
        assistBalloonFeedback.Setup(textId, true, SKColors.White, BalloonWidth, Vector2.Zero);
        assistBalloonFeedback.ShowBalloon(waitTime: 2, showSpeed: 2, hideSpeed: 2);
    }
}
