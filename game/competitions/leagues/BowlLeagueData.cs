using Gridora.Core;
using Gridora.Player;
using Varnu.Tournaments;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Competitions;

/// <summary>A knock-out cup.</summary>
public sealed class BowlLeagueData : LeagueData
{
    public BowlLeagueData(League league) : base(league)
    {
        var info = league.LeagueInfo;
        (DescriptionBodyId, IsDate) = info switch
        {
            not { Qualified: true } => ("menu_notqualified", false),
            { StartOn.Length: > 0 } when !HasEnded => (info.StartOn, true),
            { InfoCase: Info.NextMatch } when !HasEnded && LeagueExtensions.GetDayTranslationId(info.NextMatch.ToString()) is { Length: > 0 } round => (round, false),
            { Winner: true } => ("menu_winner", false),
            _ => (GetLastRound(), false),
        };
    }

    /// <summary>The text id of the team's status in the cup; null if it never played.</summary>
    public string? DescriptionBodyId { get; }

    /// <summary>Whether <see cref="DescriptionBodyId"/> holds the start date, in the protocol's format, instead of a text id.</summary>
    public bool IsDate { get; }

    bool HasEnded => EndDate < DateTimeUtils.GetCurrentTime();

    string? GetLastRound()
    {
        var day = Days.FindLast(day => day.DayMatches.Exists(match => match is { FirstTeam: not null, SecondTeam: not null } && match.IsPlayedBy(PlayerData.UserInfo.TeamId)));
        if (day is null)
            return null;
        return LeagueExtensions.GetDayTranslationId(day.LeagueDayType.ToString()) is { Length: > 0 } text ? text : "ended_label";
    }
}
