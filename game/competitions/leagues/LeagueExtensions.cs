using System.Diagnostics.CodeAnalysis;
using Gridora.Config;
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

    /// <summary>Returns the text id of a day or round, given its protocol name.</summary>
    public static string GetDayTranslationId(string dayType) => ConfigurationManager.Handler<LeagueDaysInfoReader>().GetTextId(dayType);
}
