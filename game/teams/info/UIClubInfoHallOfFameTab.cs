/*
 * Requests the team's hall of fame when the tab is selected and turns each update into list rows,
 * dropping late answers for another team or an unselected tab.
 */
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Lists a team's top players, then its trophies by division.</summary>
public sealed class UIClubInfoHallOfFameTab : UIClubInfoTab
{
    static ClubHallOfFameManager? Halls => Managers.Get<ClubHallOfFameManager>();

    protected override void Request() => Halls?.RequestHallOfFame(TeamId);

    protected override void OnEnableInternal() => Halls?.OnHallOfFameUpdated += OnHallOfFameUpdated;

    protected override void OnDisableInternal() => Halls?.OnHallOfFameUpdated -= OnHallOfFameUpdated;

    void OnHallOfFameUpdated(ClubHallOfFameData hall)
    {
        if (!IsShowing(hall.TeamId))
            return;
        List<IListItemData> rows = hall.Header.Players.Count > 0 ? [hall.Header] : [];
        // Without achievements one placeholder row is listed along with the note, and the top
        // players still come first if there are any.
        rows.AddRange(hall.Achievements.Count > 0 ? hall.Achievements : [new ClubHallOfFameAchievement(TeamId)]);
        Show(rows, hall.Achievements.Count == 0 ? "trophies_empty" : "");
    }
}
