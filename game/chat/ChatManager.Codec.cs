/*
 * Turns the protobuf content of a chat message into a line object, and a line written here into a
 * message to send. ChatMessageDecode parses the extension bytes, picks the case that is set and
 * passes help requests and notices on to a Decode overload. The page and live handlers in the rest
 * of the class call it, then ChatMessageCreateJoinEvent for another player's join. Nothing is
 * stored here, but PlayerData is read, so the result depends on who is logged in.
 */
using Google.Protobuf;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Varnu.Teams;
using Kind = Gridora.Chat.ChatNotificationEvent;

namespace Gridora.Chat;

// Converts between protocol messages and chat lines.
public abstract partial class ChatManager
{
    /// <summary>Returns null for a message that cannot be shown.</summary>
    public static ChatData? ChatMessageDecode(ChatMessage message)
    {
        var (id, date, sender) = (message.Id, message.Datetime, message.SenderId);
        var isOwn = sender == PlayerData.UserInfo.UserId;
        // A nested pattern such as Standard.Message matches only if Standard is set. Content that
        // failed to parse and content without a known case therefore both reach the last arm, and
        // the callers skip the message.
        return ParseContent(message) switch
        {
            { Standard.Message: var text } => isOwn ? new ChatDataSentStandard(text, id, date, sender) : new ChatDataReceivedStandard(text, id, date, sender),
            { Captain.Message: var text } => isOwn ? new ChatDataSentCaptain(text, id, date, sender) : new ChatDataReceivedCaptain(text, id, date, sender),
            { Assistance: { } help } => isOwn
                ? new ChatDataSentAssistance(help.Message, id, date, sender, Decode(help))
                : new ChatDataReceivedAssistance(help.Message, id, date, sender, Decode(help)),
            { Notification: { } notice } => Decode(notice, message),
            _ => null,
        };
    }

    /// <summary>Creates the welcome card for a join notice. It has the notice's id and is one second later.</summary>
    public static ChatDataEventNotification? ChatMessageCreateJoinEvent(ChatMessage message)
    {
        if (ParseContent(message)?.Notification is not { } notice)
            return null;
        // A notice of 12:00:00 gives a card of 12:00:01, so the sort by time in AddLocalTips puts
        // the card after its notice.
        var date = DateTimeUtils.ConvertToIso(DateTimeUtils.ConvertFromIso(message.Datetime).AddSeconds(1));
        // A notice other than a join gives a card of kind None with empty texts, not null.
        return notice.Join is { PlayerId: var player }
            ? new(player, message.Id, date, player, 0, new(), Kind.Welcome)
            : new("", message.Id, date, message.SenderId, 0, new(), Kind.None);
    }

    /// <summary>
    /// The sender is the local user whatever the line's SenderId holds, and the id is left unset. A
    /// kind without an arm below gives an empty extension, which would decode to null.
    /// </summary>
    public static ChatMessage ChatMessageEncode(ChatData line)
    {
        // Generated protobuf string properties throw on null, hence the empty strings for missing
        // ids. Logo names "a" and "b" travel as "a;b".
        ChatMessageExt content = line switch
        {
            ChatDataSentStandard => new() { Standard = new() { Message = line.MessageContent } },
            ChatDataSentCaptain => new() { Captain = new() { Message = line.MessageContent } },
            ChatDataSentNotification => new() { Notification = new() },
            ChatDataSentAssistance { AssistanceData: var play } => new()
            {
                Assistance = new()
                {
                    Message = line.MessageContent,
                    LeagueId = play.LeagueId ?? "",
                    MatchId = play.MatchId ?? "",
                    ActionId = play.ActionId ?? "",
                    ExtraContent = $"{play.LeftTeamLogoName};{play.RightTeamLogoName}",
                },
            },
            _ => new(),
        };
        return new() { Datetime = DateTimeUtils.ConvertToIso(line.TimeStamp), SenderId = PlayerData.UserInfo.UserId, Extension = content.ToByteString() };
    }

    /// <summary>
    /// Returns null for malformed bytes. If the exception escaped, one bad message would abort the
    /// decoding of its whole page.
    /// </summary>
    static ChatMessageExt? ParseContent(ChatMessage message)
    {
        try
        {
            return ChatMessageExt.Parser.ParseFrom(message.Extension);
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }

    /// <summary>
    /// Only exactly two parts count as logo names: "a;b" gives a and b, while an empty text or
    /// "a;b;c" leaves both names null.
    /// </summary>
    static ChatAssistanceContainer Decode(AssistanceMessage help) => help.ExtraContent.Split(';') is [var left, var right]
        ? new(help.LeagueId, help.MatchId, help.ActionId, left, right)
        : new(help.LeagueId, help.MatchId, help.ActionId);

    /// <summary>
    /// A league win takes its league id from the configuration, not from the notice, and is dropped
    /// if there is no main league. An unknown notice becomes a line of kind None about the sender.
    /// </summary>
    static ChatData? Decode(NotificationMessage notice, ChatMessage message)
    {
        return notice switch
        {
            { Join: { } join } => Membership(Kind.Join, "chat_joined", join.PlayerId),
            { Kick: { } kick } => Membership(Kind.Kick, "chat_kicked", kick.PlayerId),
            { Resign: { } resign } => Membership(Kind.Resign, "chat_resigned", resign.PlayerId),
            { CupWinner: { } won } => Event(Kind.CupWinner, won.Cup, won.Division),
            { CupLost: { } lost } => Event(Kind.CupLost, lost.Cup, lost.Division),
            { LeagueWinner: { } won } => ConfigurationManager.Handler<LeaguesInfoReader>().GetMainLeagueInfo() is { } league
                ? Event(Kind.LeagueWinner, league.LeagueId, won.Division)
                : null,
            { MatchStart: { } match } => Event(Kind.MatchStart, match.Cup, match.Division),
            { LogoUpdated: { } update } => Event(Kind.LogoUpdated, "", logo: update.Logo),
            { NameUpdated: { } update } => Event(Kind.NameUpdated, update.Name),
            { CaptainChanged: { } captain } => Event(Kind.CaptainChanged, captain.PlayerId),
            _ => Membership(Kind.None, "", message.SenderId),
        };

        // The player concerned decides between sent and received, not the message's sender: if the
        // local player is kicked, the line is a sent one.
        ChatData Membership(Kind kind, [Names(NamesAttribute.Text)] string textId, string player) => player == PlayerData.UserInfo.UserId
            ? new ChatDataSentNotification(textId, message.Id, message.Datetime, player, kind)
            : new ChatDataReceivedNotification(textId, message.Id, message.Datetime, player, kind);

        // The line's sender stays empty, so the live handler does not take the event for the local
        // player's own.
        ChatData Event(Kind kind, string content, uint division = 0, TeamLogo? logo = null) =>
            new ChatDataEventNotification(content, message.Id, message.Datetime, "", (int)division, logo ?? new(), kind);
    }
}
