/*
 * Shows the matches of the day chosen in listHorizontal, to which it listens while enabled, and
 * has the container set its promotion text when the table's tab is selected.
 */
using Gridora.Ui;
using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Competitions;

/// <summary>The table and the match days of a league.</summary>
public sealed class UILeagueStandingsTabSections : UICompetitionTabSections
{
    public LeagueDaysListAdapter listHorizontal = null!;
    public UICompetitionLeagueContainer competitionContainer = null!;

    protected override void OnEnabled() =>
        SubscribeUntilDisabled(() => listHorizontal.OnLeagueDaySelected += OnLeagueDaySelected, () => listHorizontal.OnLeagueDaySelected -= OnLeagueDaySelected);

    protected override void OnTabSelected(UITab tab)
    {
        base.OnTabSelected(tab);
        if (tab is UILeaguesStandingsTab)
            competitionContainer.SetupPromotionInfoText();
    }

    void OnLeagueDaySelected(int index, DayType type)
    {
        // Without a focused league or a day at this index, the rows stay as they are; a day that
        // is not of type League empties the list.
        if (FocusedLeagueData?.Days.ElementAtOrDefault(index) is { } day)
            ShowRows(type == DayType.League ? day.DayMatches : []);
    }
}
