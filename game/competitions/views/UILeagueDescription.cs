using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Competitions;

/// <summary>A league's title and, below it, the team's status in that league.</summary>
public sealed class UILeagueDescription : Component
{
    static readonly Dictionary<Info, string> headers = new()
    {
        [Info.CurrentRanking] = "menu_ranking",
        [Info.NextMatch] = "match_nextmatch",
        [Info.StartOn] = "bowl_startson",
        [Info.Winner] = "bowl_status",
        [Info.WorldRanking] = "menu_ranking",
    };

    public LocalizedRichText leagueTitle = null!;
    public LocalizedRichText leagueInfoHeader = null!;
    public LocalizedRichText leagueInfoBody = null!;

    public void Setup(LeagueData league)
    {
        leagueTitle.SetLocalizationId(LeaguesManager.GetLeagueConfigInfo(league.LeagueName)?.LeagueTitleId);
        leagueInfoHeader.SetLocalizationId(headers.GetValueOrDefault(league.DescriptionHeaderId));
        leagueInfoHeader.Node.SetActive(true);
        switch (league)
        {
            case MainLeagueData main:
                leagueInfoBody.Text = $"#{main.CurrentRanking}";
                break;
            case WorldLeagueData world:
                leagueInfoBody.Text = $"#{world.WorldRank}";
                break;
            case BowlLeagueData { IsDate: true } cup:
                leagueInfoBody.Text = DateTimeUtils.ConvertFromIso(cup.DescriptionBodyId).ToShortDateString();
                break;
            case BowlLeagueData cup:
                // These statuses are self-explanatory and need no heading.
                leagueInfoHeader.Node.SetActive(cup.DescriptionBodyId is { } id && !id.Contains("notqualified") && !id.Contains("ended"));
                leagueInfoBody.SetLocalizationId(cup.DescriptionBodyId);
                break;
        }
    }
}
