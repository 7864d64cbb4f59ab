/*
 * Fills the toast for a chat message with the sender's picture and name, the text and the marks of
 * a captain or a broadcast. UIToastItemInGamePopup asks Accepts first, takes the length of the
 * countdown from GetNotificationActiveTime, and calls Setup only once the toast has entered. Setup
 * switches both icons on or off each time, so the marks of the previous message do not stay.
 */
using Gridora.Chat;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The toast's layout for a chat message.</summary>
public sealed class UISlotChatNotification : Component
{
    static readonly Plate broadcastGround = Plate.Slab with
    {
        Face = new(Palette.Rgb(0x7A3A12), Palette.Rgb(0x54260A)), Border = new(4, Palette.Orange.Light),
    };

    public UIPlayerPic headerProfilePic = null!;
    public UIPlayerName playerName = null!;
    public LocalizedRichText description = null!;
    public Image bg = null!;
    public Node captainIconGo = null!;
    public Node broadcastIconGo = null!;
    public float standardWaitTime = 2;
    public float broadcastWaitTime = 4;

    public static bool Accepts(ChatData message) =>
        message is ChatDataReceivedStandard or ChatDataReceivedCaptain
        && ConfigurationManager.Handler<GenericsReader>().GetBool("enableChatToastInSlotPage", true)
        && GR_TutorialManager.Running is null;

    public void Setup(ChatData message)
    {
        var (senderId, isBroadcast) = (message.SenderId, message is ChatDataReceivedCaptain);
        playerName.Setup(new PlayerNameData(senderId));
        headerProfilePic.Setup(new ProfilePicData(senderId));
        // The captain icon follows the sender's role, the broadcast marks follow the message's
        // type. A captain's ordinary message therefore has the icon on the usual ground. Without a
        // joined team the icon is hidden.
        captainIconGo.SetActive(Managers.Get<TeamsManager>()?.JoinedTeam?.PlayerIsCaptain(senderId) == true);
        description.Text = Managers.Get<GR_ChatManager>()!.ProcessTeammatesTags(message.MessageContent);
        bg.Sprite = isBroadcast ? broadcastGround : ToastLayout.Ground;
        broadcastIconGo.SetActive(isBroadcast);
    }

    public float GetNotificationActiveTime(ChatData message) => message is ChatDataReceivedCaptain ? broadcastWaitTime : standardWaitTime;
}
