using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>A search field and the list of joinable teams. The owner passes the results to <see cref="ShowTeams"/>.</summary>
public sealed class UITeamJoinPanel : Component
{
    public UIFormField filterInputField = null!;
    public UIButtonWrapper searchButton = null!;
    public GenericListAdapter listAdapter = null!;
    public UILoadingPanel listLoadingPanel = null!;
    public Node noTeamsBanner = null!;
    public UITeamSelectionScrollButton scrollButton = null!;

    /// <summary>Shared by all rows.</summary>
    public UIBalloonComponent balloonFeedback = null!;

    public void RequestAvailableTeams(string filter)
    {
        noTeamsBanner.SetActive(false);
        listLoadingPanel.EnableLoading(true);
        Managers.Get<TeamsManager>()?.RequestAvailableTeams(filter);
    }

    public void ClearSearchFilter()
    {
        // With the banner showing, emptying the field would start a search.
        noTeamsBanner.SetActive(false);
        filterInputField.Text = "";
    }

    public void ShowTeams(IEnumerable<TeamData> teams)
    {
        // Nobody could answer an application to a closed team without members.
        var shown = teams.Where(team => team.IsOpen || team.MembersCount > 0)
            .Take(Databases.GetSetting<TeamSelectionSettings>().MaxNumberOfDisplayedTeams)
            .Where(team => team.GetAllPlayersCount <= team.MaxTeamSize)
            .ToList();
        listLoadingPanel.EnableLoading(false);
        noTeamsBanner.SetActive(shown.Count == 0);
        listAdapter.Initialize(shown);
        scrollButton.Init();
    }

    protected override void OnCreated()
    {
        searchButton.AddListener(OnSearchButton);
        filterInputField.input.Done.Add(OnSearchButton);
        filterInputField.input.Changed.Add(OnFilterValueChanged);
    }

    void OnSearchButton() => RequestAvailableTeams(filterInputField.Text.Trim());

    void OnFilterValueChanged(string value)
    {
        if (string.IsNullOrWhiteSpace(value) && noTeamsBanner.ActiveSelf)
            RequestAvailableTeams("");
    }
}
