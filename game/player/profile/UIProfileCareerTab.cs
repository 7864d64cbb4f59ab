using System.Globalization;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>Lists a player's teams, season by season.</summary>
public sealed class UIProfileCareerTab : UITab
{
    const int MaxRows = 60;

    bool showsPlaceholder;

    static UserCareersManager? Careers => Managers.Get<UserCareersManager>();

    UIProfileTabSections Sections => (UIProfileTabSections)tabHandler!;

    protected override void OnEnableInternal()
    {
        Careers?.OnCareersUpdated += OnCareerDataUpdated;
        Sections.OnFocusedTeamDataUpdated += OnFocusedDataUpdated;
    }

    protected override void OnDisableInternal()
    {
        Careers?.OnCareersUpdated -= OnCareerDataUpdated;
        Sections.OnFocusedTeamDataUpdated -= OnFocusedDataUpdated;
    }

    protected override void OnSelect()
    {
        showsPlaceholder = false;
        Sections.trophyPanel.SetActive(false);
        Sections.EnableScroller(Careers?.RequestCareerData(Sections.PlayerId) == false);
    }

    void OnCareerDataUpdated(UserCareers update)
    {
        if (isSelected && update.PlayerId == Sections.PlayerId)
            Show(update.Careers);
    }

    void OnFocusedDataUpdated()
    {
        if (isSelected && showsPlaceholder)
            Show([]);
    }

    void Show(IReadOnlyList<UserCareerData> careers)
    {
        List<IListItemData> rows = [new ListHeaderData()];
        var season = 0u;
        foreach (var career in careers.Take(MaxRows))
        {
            if (career.Season != season)
                rows.Add(new ExtraItemData(career.Season.ToString(CultureInfo.CurrentCulture), false, default));
            season = career.Season;
            rows.Add(career);
        }

        showsPlaceholder = careers.Count == 0;
        var team = Sections.PlayerId == PlayerData.UserInfo.UserId ? Managers.Get<TeamsManager>()?.JoinedTeam : Sections.FocusedTeamData ?? new();
        if (showsPlaceholder && team is not null && Managers.Get<LeaguesManager>() is { } leagues)
            rows.Add(new UserCareerData(team, leagues.GetCurrentSeason(), 0, (int)DivisionLookup.Lowest));

        Sections.profileList.Initialize(rows);
        Sections.emptyNote.Show(showsPlaceholder ? "profile_career_empty" : "");
        Sections.EnableScroller(true);
    }
}
