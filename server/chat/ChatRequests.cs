using Google.Protobuf;
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Reading and writing a club's chat, which only its members may do.</summary>
static class ChatRequests
{
    /// <summary>In UTF-16 characters. A page of such lines still fits into one frame.</summary>
    public const int MaxLength = 200;

    public static void AnswerPage(Caller caller, GetChatMessagesRequest request) => caller.Succeed(new()
    {
        Req = Success.Types.Req.GetChatMessages,
        Messages = { OwnClub(caller, request.TeamId) is { } club ? ChatLogs.Page(caller.World, club, request.LastChatMessage) : [] },
    });

    /// <summary>The id, time and sender in the request are ignored.</summary>
    public static void Write(Caller caller, SendChatMessageRequest request)
    {
        if (OwnClub(caller, request.TeamId) is not { } club)
            return;
        switch (Parse(request.Message))
        {
            case { Standard.Message: var text }:
                WriteText(caller, club, Clean(text), asCaptain: false);
                break;
            case { Captain.Message: var text } when club.Captains.Contains(caller.Player.Id):
                WriteText(caller, club, Clean(text), asCaptain: true);
                break;
            case { Assistance: { } help }:
                HelpRequests.Post(caller, club, help);
                break;
        }
    }

    public static ChatMessageExt Text(string text, bool asCaptain) =>
        asCaptain ? new() { Captain = new() { Message = text } } : new() { Standard = new() { Message = text } };

    /// <summary>The request with which a client or bot posts a line.</summary>
    public static FromClient For(Club club, ChatMessageExt content) =>
        new() { SendChatMessageRequest = new() { TeamId = club.Id, Message = new() { Extension = content.ToByteString() } } };

    public static Club? OwnClub(Caller caller, string clubId) => caller.Player.ClubId == clubId ? caller.World.Records.Get<Club>(clubId) : null;

    static void WriteText(Caller caller, Club club, string text, bool asCaptain)
    {
        if (text.Length == 0)
            return;
        ChatLogs.Post(caller.World, club, caller.Player.Id, Text(text, asCaptain));
        caller.World.Raise(new ChatTextWritten(caller.Player, club, text));
    }

    /// <summary>Replaces control characters with spaces and cuts the text, but not inside a surrogate pair.</summary>
    static string Clean(string text)
    {
        if (text.Length > MaxLength)
            text = text[..(char.IsHighSurrogate(text[MaxLength - 1]) ? MaxLength - 1 : MaxLength)];
        return string.Concat(text.Select(character => char.IsControl(character) ? ' ' : character)).Trim();
    }

    static ChatMessageExt? Parse(ChatMessage? message)
    {
        try
        {
            return message == null ? null : ChatMessageExt.Parser.ParseFrom(message.Extension);
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }
}
