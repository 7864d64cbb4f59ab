/*
 * Shows a cup as a strip of rounds above a list of matches. SetupLeagueData fills the strip and
 * focuses a round; the strip then raises OnLeagueDaySelected, and the handler here fills the match
 * list. That subscription lasts only while the component is enabled, so the list follows the focus
 * only then.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using DayType = Varnu.Tournaments.Day.Types.Type;

namespace Gridora.Competitions;

/// <summary>The strip of a cup's rounds and the matches of the focused round.</summary>
public sealed class UIBowlCompetitionHandler : Component
{
    public GenericListAdapter list = null!;
    public LeagueDaysListAdapter listHorizontal = null!;

    public LeagueData? FocusedLeagueData { get; private set; }

    /// <summary>Focuses the last round that the player's team reached, unless the focused round is to be kept.</summary>
    public void SetupLeagueData(LeagueData league, bool keepsRound)
    {
        // Must be set before the focus call below, whose event handler reads it.
        FocusedLeagueData = league;
        var days = league.Days;
        listHorizontal.Reload(days.Select(day => IsDrawn(day) ? day : Placeholder(day)));
        if (days.Count == 0)
        {
            list.Initialize([]);
            return;
        }

        // With no earlier selection the index is -1, ElementAtOrDefault gives null, and the team's
        // last round is searched for instead.
        var index = keepsRound && days.ElementAtOrDefault(listHorizontal.LastSelectedDay) is { } kept && IsDrawn(kept)
            ? listHorizontal.LastSelectedDay
            : days.FindLastIndex(day => day.DayMatches.Exists(match => match.IsPlayedBy(PlayerData.UserInfo.TeamId)));
        // If the team plays in no round, index is -1 and position 0 is passed with a guessed type:
        // Final for a single round, otherwise RoundOf16. The strip keeps position 0 if it has no
        // round of that type.
        listHorizontal.FocusOnLeagueDay(Math.Max(0, index), index >= 0 ? days[index].LeagueDayType : days.Count == 1 ? DayType.Final : DayType.RoundOf16);
    }

    protected override void OnEnabled() =>
        SubscribeUntilDisabled(() => listHorizontal.OnLeagueDaySelected += OnLeagueDaySelected, () => listHorizontal.OnLeagueDaySelected -= OnLeagueDaySelected);

    /// <summary>
    /// One match with both teams known is enough for the round to count as drawn.
    /// </summary>
    static bool IsDrawn(LeagueDayData day) =>
        day.LeagueDayType != DayType.Rest && day.DayMatches.Exists(match => match is { FirstTeam: not null, SecondTeam: not null });

    static IListItemData Placeholder(LeagueDayData day) => new ExtraItemData(LeagueExtensions.GetDayTranslationId(day.LeagueDayType.ToString()), true, default);

    void OnLeagueDaySelected(int index, DayType type)
    {
        if (type != DayType.League && FocusedLeagueData is { Days: [var first, ..] days })
            list.Initialize((days.Find(day => day.LeagueDayType == type) ?? first).DayMatches);
    }
}
