/*
 * Selects the colours, pictures and text replacements of notices and event cards.
 */
namespace Gridora.Chat;

public enum ChatNotificationEvent
{
    None,
    Welcome,
    Join,
    Kick,
    Resign,
    CupWinner,
    CupLost,
    LeagueWinner,
    MatchStart,
    LogoUpdated,
    NameUpdated,
    CaptainChanged,
}
