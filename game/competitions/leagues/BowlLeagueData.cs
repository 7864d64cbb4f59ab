using Gridora.Core;
using Gridora.Player;
using Varnu.Tournaments;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Competitions;

/// <summary>A knock-out cup.</summary>
public sealed class BowlLeagueData : LeagueData
{
    /// <summary>In the protocol's format; empty if the cup had begun when the server described it.</summary>
    readonly string startOn;
    readonly string? status;

    public BowlLeagueData(League league) : base(league)
    {
        var info = league.LeagueInfo;
        startOn = info is { Qualified: true } && !HasEnded ? info.StartOn : "";
        status = info switch
        {
            not { Qualified: true } => "menu_notqualified",
            { InfoCase: Info.NextMatch } when !HasEnded && LeagueExtensions.GetDayTranslationId(info.NextMatch.ToString()) is { Length: > 0 } round => round,
            { Winner: true } => "menu_winner",
            _ => GetLastRound(),
        };
    }

    public override Info DescriptionHeaderId => startOn.Length > 0 && !IsDate ? Info.NextMatch : base.DescriptionHeaderId;

    /// <summary>The text id of the team's status in the cup, or its start date until then; null if the team never played.</summary>
    public string? DescriptionBodyId => IsDate ? startOn : status;

    /// <summary>
    /// Whether <see cref="DescriptionBodyId"/> holds the start date, in the protocol's format, instead of a text id. Evaluated against
    /// the game clock when it is read, because no message announces the first kick-off.
    /// </summary>
    public bool IsDate => startOn.Length > 0 && DateTimeUtils.GetCurrentTime() <= DateTimeUtils.ConvertFromIso(startOn);

    bool HasEnded => EndDate < DateTimeUtils.GetCurrentTime();

    string? GetLastRound()
    {
        var day = Days.FindLast(day => day.DayMatches.Exists(match => match is { FirstTeam: not null, SecondTeam: not null } && match.IsPlayedBy(PlayerData.UserInfo.TeamId)));
        if (day is null)
            return null;
        return LeagueExtensions.GetDayTranslationId(day.LeagueDayType.ToString()) is { Length: > 0 } text ? text : "ended_label";
    }
}
