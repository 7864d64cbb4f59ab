using System.Diagnostics.CodeAnalysis;
using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;
using SkiaSharp;
using Varnu.Tournaments;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Competitions;

public static class LeagueExtensions
{
    /// <summary>Returns false for an unknown league, or one without league info.</summary>
    public static bool ConvertToClientLeague(this League league, [NotNullWhen(true)] out LeagueData? data)
    {
        var type = ConfigurationManager.Handler<LeaguesInfoReader>().GetLeagueIdsInfo(league.LeagueName)?.LeagueType;
        data = league switch
        {
            { LeagueInfo: null } => null,
            { LeagueInfo.InfoCase: Info.WorldRanking } => new WorldLeagueData(league),
            { Id: "" } => null,
            _ when type == LeagueType.league => new MainLeagueData(league),
            _ when type == LeagueType.bowl => new BowlLeagueData(league),
            _ => null,
        };
        return data is not null;
    }

    /// <summary>White for a league that is not configured.</summary>
    public static SKColor GetColor(this LeagueData league) => LeaguesManager.GetLeagueConfigInfo(league.LeagueName)?.LeagueColor ?? SKColors.White;

    /// <summary>Whether this is the league that the player chose to open.</summary>
    public static bool IsSelected(this LeagueData league) => league.Id == Managers.Get<GR_NavigationManager>()?.GetSelectedLeagueID();

    /// <summary>Returns the text id of a day or round, given its protocol name.</summary>
    public static string GetDayTranslationId(string dayType) =>
        ConfigurationManager.Handler<LeagueDaysInfoReader>().GetLeagueDaysConfigInfo(dayType)?.LeagueDayTextId ?? "";
}
