/*
 * Builds the season pass events from the season manager's state at the moment of sending.
 * WithStanding prepares the season, rank and day that three of the events share, and the senders
 * add their own values. Without a season manager the season id stays unset, and QueueUnlessEmpty
 * then drops those three events.
 */
using System.Globalization;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.SeasonPass;

namespace Gridora.Analytics;

/// <summary>Sends the season pass events with the season manager's current values.</summary>
public sealed class SeasonData
{
    /// <summary>The screen from which the purchase of the pass started.</summary>
    public string Placement { get; set; } = "";

    /// <summary>
    /// The user id in the key separates the players who share a device.
    /// </summary>
    static string PrefsKeySeasonId => PlayerData.UserInfo.UserId + "_analytics_season_id";

    static GR_SeasonManager? Season => GR_SeasonManager.Get();

    /// <summary>The day of the main league, or -1.</summary>
    public static int GetSeasonDay()
    {
        var matches = Managers.Get<MatchesManager>()?.GetMatches(sortedByDate: true)
            .FindAll(match => match.MatchLeagueDetails.LeagueTranslationId == LeagueConfigData.MainLeague) ?? [];
        // Takes the first unfinished match, or the first in the list once all have finished.
        var current = matches.Find(match => !match.HasFinished) ?? matches.FirstOrDefault();
        // A text such as "12/98" gives "12". Having no match, or a text without a slash, gives -1.
        if (current?.MatchLeagueDetails.GetLeagueDayString().Split('/') is not [var day, _, ..])
            return -1;
        // A day that is not a number gives 0, which differs from the -1 for no day.
        return int.TryParse(day, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }

    public static bool IsFirstView(string seasonId) => Preferences.GetText(PrefsKeySeasonId) != seasonId;

    public static void SendFirstView(string seasonId)
    {
        if (!IsFirstView(seasonId))
            return;
        new OrbiskEvent("season_first_view") { ["season_id"] = seasonId }.QueueUnlessEmpty("season_id");
        // Only the latest season id is kept, so each new season replaces the previous one.
        Preferences.SetText(PrefsKeySeasonId, seasonId);
    }

    public static void SendRankUp() => WithStanding("season_rank_up").QueueUnlessEmpty("season_id");

    public static void SendPointsFlow()
    {
        var flow = WithStanding("season_points_flow");
        (flow["points"], flow["total_points"]) = (Season?.SeasonPointsWon, Season?.ActualProgressionData.Points);
        flow.QueueUnlessEmpty("season_id");
    }

    /// <summary>
    /// Unlike the other season events, this one is also sent without a season, with an empty id.
    /// </summary>
    public static void SendImpression(string type) =>
        new OrbiskEvent("season_funnel") { ["season_id"] = Season?.SeasonId ?? "", ["type"] = type, ["action"] = "view" }.Queue();

    public void SendPurchase(string productId)
    {
        var purchase = WithStanding("client_season_pass_purchase");
        (purchase["placement"], purchase["product_id"]) = (Placement, productId);
        // Placement must have been set before the purchase; while it is empty, nothing is sent.
        purchase.QueueUnlessEmpty("season_id", "placement", "product_id");
    }

    /// <summary>
    /// The rank is sent counting from zero, so rank 1 becomes 0. Without a manager the subtraction
    /// yields null and the rank is left out.
    /// </summary>
    static OrbiskEvent WithStanding(string type) => new(type)
    {
        ["season_id"] = Season?.SeasonId,
        ["current_rank"] = Season?.ActualProgressionData.Rank - 1,
        ["season_day"] = GetSeasonDay(),
    };
}
