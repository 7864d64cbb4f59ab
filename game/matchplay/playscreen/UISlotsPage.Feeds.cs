using System.Numerics;
using Gridora.Core;
using Gridora.Player;
using SkiaSharp;

namespace Gridora.MatchPlay;

// News from the chat and the inbox, shown while the player spins.
public sealed partial class UISlotsPage
{
    /// <summary>Shows a team mate's chat message, or a captain's broadcast.</summary>
    public void ShowChatToast(string senderId, string richText, bool isBroadcast)
    {
        if (OpenToast(senderId))
            toast.SetupNewChatItem(senderId, richText, isBroadcast);
    }

    public void ShowGiftToast(string senderId, string senderName, string productId, uint quantity)
    {
        if (OpenToast(senderId))
            toast.SetupNewGiftItem(senderId, senderName, productId, quantity);
    }

    /// <summary>Shows who took a helmet from the player. Other changes show nothing.</summary>
    public void ShowHelmetToast(string senderId, string productId, int delta)
    {
        if (OpenToast(senderId))
            toast.SetupNewHelmetItem(senderId, productId, delta);
    }

    /// <summary>Tells the player whether the request for help was sent.</summary>
    public void ShowAssistFeedback(bool isSent) => ShowAssistBalloon(isSent ? "balloon_assistrequested" : "balloon_assistdenied");

    bool OpenToast(string senderId)
    {
        if (!IsCurrentlyOpen || (senderId == PlayerData.UserInfo.UserId && !Tutorial.IsInProgress))
            return false;
        toast.Node.SetActive(true);
        return true;
    }

    void ShowAssistBalloon([Names(NamesAttribute.Text)] string textId)
    {
        assistBalloonFeedback.Setup(textId, true, SKColors.White, BalloonWidth, Vector2.Zero);
        assistBalloonFeedback.ShowBalloon(waitTime: 2, showSpeed: 2, hideSpeed: 2);
    }
}
