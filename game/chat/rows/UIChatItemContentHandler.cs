using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Chat;

/// <summary>The widgets of a <see cref="UIChatItem"/>: a bubble beside an avatar, or a one-line notice in their place.</summary>
public sealed class UIChatItemContentHandler : Component
{
    /// <param name="MentionHex">The colour of teammates' names, if the usual one is unreadable on this bubble.</param>
    public readonly record struct BubbleStyle(Plate Ground, SKColor Name, SKColor Text, SKColor Time, string? MentionHex);

    public Node talkGo = null!;
    public UIPlayerPic headerProfilePic = null!;
    public Node onlineCircle = null!;
    public Image bg = null!;
    public Image captainIcon = null!;
    public UIPlayerName playerName = null!;
    public Node broadcastIconGo = null!;
    public LocalizedRichText timeStamp = null!;
    public LocalizedRichText description = null!;
    public UIChatAssistBox assistBox = null!;

    /// <summary>Keeps a text bubble away from the far edge.</summary>
    public Node padding = null!;
    public BubbleStyle normalStyle;
    public BubbleStyle broadcastStyle;

    public Node notificationGo = null!;
    public UIPlayerPic noticeProfilePic = null!;
    public UIPlayerName noticeName = null!;
    public LocalizedRichText notification = null!;
    public LocalizedRichText noticeTimeStamp = null!;

    bool IsNotice => notificationGo.ActiveSelf;

    /// <summary>Call it first: it selects the widgets that the other methods fill.</summary>
    public void SetContent(ChatData line)
    {
        notificationGo.SetActive(line is ChatDataNotification);
        talkGo.SetActive(!IsNotice);
        if (line is ChatDataNotification notice)
        {
            SetNotification(notice);
            return;
        }

        var isBroadcast = line is ChatDataReceivedCaptain or ChatDataSentCaptain;
        var style = isBroadcast ? broadcastStyle : normalStyle;
        // The sharp corner points at the avatar, which changes sides in right-to-left languages.
        var isAvatarLeft = headerProfilePic.Node.Index < bg.Node.Index;
        bg.Sprite = style.Ground with { Corners = (isAvatarLeft ? Bubbles.Others : Bubbles.Own).Corners };
        playerName.label.text.GetTMP().Color = captainIcon.Color = style.Name;
        timeStamp.GetTMP().Color = style.Time;
        description.GetTMP().Color = style.Text;
        broadcastIconGo.SetActive(isBroadcast);

        var help = line as ChatDataAssistance;
        padding.SetActive(help is null);
        description.Node.SetActive(help is null);
        assistBox.Node.SetActive(help is not null);
        if (help is not null)
            assistBox.SetAssistInfo(help.AssistanceData);
        else
            description.Text = Managers.Get<GR_ChatManager>()?.ProcessTeammatesTags(line.MessageContent, style.MentionHex) ?? RichText.Plain(line.MessageContent);
    }

    public void SetSender(string userId)
    {
        // A teammate's name is known at once; other names have to be requested.
        var name = Managers.Get<TeamsManager>()?.JoinedTeam?.GetAllRealPlayers.FirstOrDefault(member => member.Id == userId)?.Name ?? "";
        (IsNotice ? noticeName : playerName).Setup(new PlayerNameData(userId, name));
        (IsNotice ? noticeProfilePic : headerProfilePic).Setup(new ProfilePicData(userId));
    }

    public void SetTimeStamp(DateTime time) => (IsNotice ? noticeTimeStamp : timeStamp).ShowAge(time);

    public void SetActiveCaptainIcon(bool isCaptain)
    {
        captainIcon.Node.SetActive(isCaptain);
        headerProfilePic.ring.Color = isCaptain ? Palette.Yellow.Neutral : SKColors.White;
    }

    public void SetOnlineStatus(bool isOnline) => onlineCircle.SetActive(isOnline);

    void SetNotification(ChatDataNotification notice)
    {
        notification.Text = "";
        notification.SetLocalizationId(notice.MessageContent);
        notification.GenericTextReplacement($"<sprite={notice.SpriteId}>");
        var (palette, variant) = notice.EventType == ChatNotificationEvent.Join
            ? (PaletteEnum.Green, ColorVariantEnum.Light)
            : (PaletteEnum.Red, ColorVariantEnum.Lighter);
        notification.GetTMP().Color = noticeName.label.text.GetTMP().Color =
            Managers.Get<ColorPaletteManager>()?.GetColor(palette, variant) ?? default;
    }
}
