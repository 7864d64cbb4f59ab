/*
 * Maps the kind of a team event to the text ids of its card once, in the constructor. ChatManager
 * creates these lines, either from a notice or as the welcome card that accompanies a join.
 */
using Varnu.Teams;

namespace Gridora.Chat;

/// <summary>A team event, shown as a card. The content is a cup id, a player id or the team's new name.</summary>
public sealed class ChatDataEventNotification : ChatData
{
    /// <summary>
    /// Content "x" gives the sprite id "x_1"; null or empty content gives "_1". A kind without an
    /// arm, such as None, gets an empty header and description.
    /// </summary>
    public ChatDataEventNotification(string? content, string id, string date, string sender, int division, TeamLogo logo, ChatNotificationEvent eventType)
        : base(content, id, date, sender)
    {
        (EventType, Division, Logo, SpriteId) = (eventType, division, logo, content + "_1");
        (Header, Description) = eventType switch
        {
            ChatNotificationEvent.Welcome => ("chat_welcome_header", "chat_welcome_description"),
            ChatNotificationEvent.CupWinner => ("chat_cupwinner_header", "chat_cupwinner_description"),
            ChatNotificationEvent.CupLost => ("chat_cuplost_header", "chat_cuplost_description"),
            ChatNotificationEvent.LeagueWinner => ("chat_leaguewinner_header", "chat_leaguewinner_description"),
            ChatNotificationEvent.MatchStart => ("chat_matchstart_header", "cup_matchstart_description"),
            ChatNotificationEvent.LogoUpdated => ("chat_logoupdated_header", "chat_logoupdated_description"),
            ChatNotificationEvent.NameUpdated => ("chat_nameupdated_header", "chat_nameupdated_description"),
            ChatNotificationEvent.CaptainChanged => ("chat_captainchanged_header", "chat_captainchanged_description"),
            _ => ("", ""),
        };
    }

    public ChatNotificationEvent EventType { get; }

    public string SpriteId { get; }

    /// <summary>A text id, like <see cref="Description"/>.</summary>
    public string Header { get; }

    public string Description { get; }

    /// <summary>
    /// Zero for events that carry no division, such as a new name or logo.
    /// </summary>
    public int Division { get; }

    /// <summary>
    /// ChatManager passes an empty logo, not null, for events without one.
    /// </summary>
    public TeamLogo Logo { get; }
}
