/*
 * Shows one team's histories, cut to countLimit, as pairs of a season heading and its data.
 * Selecting the tab resets the limit, while the load row raises it and repeats the request, whose
 * update rebuilds the list.
 */
using System.Globalization;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Lists a team's past seasons, a few at a time.</summary>
public sealed class UIClubInfoHistoryTab : UIClubInfoTab
{
    const uint SeasonWithoutLeagues = 15;

    int countLimit;

    static ClubHistoryManager? History => Managers.Get<ClubHistoryManager>();

    static int ChunkSize => Databases.GetSetting<GenericSettings>().HistoryChunkSize;

    protected override void Request()
    {
        countLimit = ChunkSize;
        History?.RequestClubHistory(TeamId);
    }

    protected override void OnEnableInternal() => History?.OnHistoriesUpdated += OnHistoriesUpdated;

    protected override void OnDisableInternal() => History?.OnHistoriesUpdated -= OnHistoriesUpdated;

    void OnLoadMore()
    {
        // Raised before the request, because a cached update may arrive during the call and has to
        // see the new limit.
        countLimit += ChunkSize;
        History?.RequestClubHistory(TeamId);
    }

    void OnHistoriesUpdated(ClubHistories update)
    {
        if (!IsShowing(update.TeamId))
            return;
        var rows = new List<IListItemData>();
        foreach (var season in update.Histories.Take(countLimit))
            rows.AddRange([new ExtraItemData(season.Season.ToString(CultureInfo.CurrentCulture), false, default), season]);
        // With 12 histories and a limit of 10, ten seasons and the load row are listed. With
        // exactly 10 there is no load row.
        if (update.Histories.Count > countLimit)
            rows.Add(new ClubHistoryLoadData(OnLoadMore));
        if (rows.Count == 0)
            rows.Add(new ClubHistoryData(TeamId, Managers.Get<LeaguesManager>()?.GetCurrentSeason() ?? SeasonWithoutLeagues));
        Show(rows, update.Histories.Count == 0 ? "team_history_empty" : "");
    }
}
