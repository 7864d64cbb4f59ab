using System.Diagnostics.CodeAnalysis;
using Gridora.Config;
using Varnu.Tournaments;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Competitions;

public static class LeagueExtensions
{
    /// <summary>False for a league that the game does not know, or that says nothing of itself.</summary>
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

    /// <summary>The id of the text that names a day or round, by the name that the protocol gives it.</summary>
    public static string GetDayTranslationId(string dayType) => ConfigurationManager.Handler<LeagueDaysInfoReader>().GetTextId(dayType);
}
