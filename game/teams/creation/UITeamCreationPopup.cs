/*
 * Leads through the panels of the team form, one visible at a time, both for founding a team and
 * for editing one. OnShowStart resets everything and enables the first panel; NextPanel and
 * PrevPanel then move through the list by index. The server's answer arrives as an event: success
 * moves on or closes the popup, and a refusal goes back one panel with its error shown. The
 * loading panel marks a pending request, so events that arrive without one change neither the
 * panel nor the popup. The edit flag in GR_NavigationManager must be set before showing, and
 * hiding clears it.
 */
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Creates a team in several steps, or edits the player's team if <see cref="GR_NavigationManager.SetIsTeamEditFlow"/> was set.</summary>
public sealed class UITeamCreationPopup : UIPopup
{
    /// <summary>The space of the step display, which an edit does not have.</summary>
    const float DriveHeight = 116;

    public LocalizedRichText title = null!;
    public Node frame = null!;
    public Node body = null!;
    public UIStepDrive drive = null!;
    public UITeamPreview preview = null!;
    public List<UITeamCustomizationPanel> panels = [];
    public UILoadingPanel loadingPanel = null!;
    public UIButtonWrapper backButton = null!;

    /// <summary>
    /// Runs from 0 to panels.Count, where panels.Count means that the popup is hidden.
    /// </summary>
    int currentPanelIndex;
    int stepCount;
    /// <summary>
    /// The team ID at opening. A different ID later shows that the founding succeeded.
    /// </summary>
    string initialTeamId = "";

    /// <summary>
    /// A missing navigation manager counts as a creation, because null == true is false.
    /// </summary>
    public static bool IsTeamEditFlow => Managers.Get<GR_NavigationManager>()?.IsTeamEditFlow() == true;

    /// <summary>True from the request that founds the team until the founder has invited friends.</summary>
    public bool IsFounding => !IsTeamEditFlow && (loadingPanel.IsLoading || IsAfterCreation);

    protected override bool HasUnsavedInput => !IsAfterCreation && panels.Exists(panel => panel.HasChanges);

    /// <summary>
    /// Also true when the index points at no panel, as it does after hiding. The negated pattern
    /// covers both cases, so a hidden popup reports no unsaved input and PrevPanel does nothing.
    /// </summary>
    bool IsAfterCreation => panels.ElementAtOrDefault(currentPanelIndex) is not { IsAfterCreation: false };

    public void NextPanel()
    {
        if (currentPanelIndex >= panels.Count)
            return;
        // A next panel that is absent or can't be shown ends the flow. Later panels are not
        // searched for one that can.
        if (panels.ElementAtOrDefault(currentPanelIndex + 1) is { CanBeShown: true })
            EnablePanel(currentPanelIndex + 1);
        else
            EndCreationFlow();
    }

    public void PrevPanel(bool showError)
    {
        // Once the team exists there is no way back to the panels that describe it.
        if (currentPanelIndex > 0 && !IsAfterCreation)
            EnablePanel(currentPanelIndex - 1, showError);
    }

    public override void OnCloseButton()
    {
        if (IsAfterCreation)
            EndCreationFlow();
        else
            UIWrapper.ClosePopup(this);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        backButton.AddListener(() => PrevPanel(showError: false));
    }

    protected override void OnEnabled()
    {
        Managers.Get<GR_PlayersManager>()?.FriendsIdsReceived += OnFriendsIdsReceived;
        Managers.Get<LeaguesManager>()?.OnAllLeaguesRetrieved += OnAllLeaguesRetrieved;
        Managers.Get<TeamsManager>()?.OnTeamCreationFailed += OnTeamCreationFailed;
        Managers.Get<TeamsManager>()?.OnPlayerTeamEdited += OnTeamInformationEdited;
    }

    protected override void OnDisabled()
    {
        Managers.Get<GR_PlayersManager>()?.FriendsIdsReceived -= OnFriendsIdsReceived;
        Managers.Get<LeaguesManager>()?.OnAllLeaguesRetrieved -= OnAllLeaguesRetrieved;
        Managers.Get<TeamsManager>()?.OnTeamCreationFailed -= OnTeamCreationFailed;
        Managers.Get<TeamsManager>()?.OnPlayerTeamEdited -= OnTeamInformationEdited;
    }

    protected override void OnShowStart()
    {
        initialTeamId = PlayerData.UserInfo.TeamId;
        // Requesting the friends clears their list.
        stepCount = CountSteps();
        Managers.Get<GR_PlayersManager>()?.ForceRequestFriends();
        title.SetLocalizationId(IsTeamEditFlow ? "team_edit_title" : "team_create_title");
        drive.Node.SetActive(!IsTeamEditFlow);
        // In an edit the frame gets 116 shorter and the body's top moves up by the same 116. The
        // body thus keeps the height its panels are laid out for, and the preview moves from 262
        // to 146, where the steps would be.
        body.Rect.OffsetMax = body.Rect.OffsetMax with { Y = IsTeamEditFlow ? DriveHeight : 0 };
        panels.ForEach(panel => panel.Setup());
        preview.Show(Managers.Get<TeamCustomizationManager>()!);
        // Puts the ball on the first step at once. Otherwise the animated call in EnablePanel
        // would roll it from where the last showing left it.
        drive.Show(0, stepCount, animate: false);
        EnablePanel(0);
    }

    protected override void OnHideStart()
    {
        // Moves the index out of range, so that late friend or league events can't advance a
        // closed popup.
        currentPanelIndex = panels.Count;
        Managers.Get<GR_NavigationManager>()?.SetIsTeamEditFlow(false);
    }

    void EnablePanel(int index, bool showError = false)
    {
        currentPanelIndex = index;
        frame.Rect.Height = panels[index].popupHeight - (IsTeamEditFlow ? DriveHeight : 0);
        foreach (var (i, panel) in panels.Index())
            panel.Node.SetActive(i == index);
        backButton.Node.SetActive(index > 0 && !IsAfterCreation);
        // A panel can become showable after the steps were counted. Reaching index 2 with a count
        // of 2 raises it to 3; without this the ball's share would be 3/2.
        stepCount = Math.Max(stepCount, index + 1);
        drive.Show(index, stepCount, animate: true);
        panels[index].OnPanelEnable(showError);
    }

    /// <summary>The team selection gives way to the home page by itself.</summary>
    void EndCreationFlow()
    {
        if (UIWrapper.CurrentPage is UITeamSelectionPage)
            UIWrapper.ClosePopup(this);
        else
            UIWrapper.OpenPage<UIMainPage>();
    }

    int CountSteps() => panels.Count(panel => panel.CanBeShown);

    void OnFriendsIdsReceived(IReadOnlyList<string> friends)
    {
        // The friends can change which panels can be shown. If the count rises from 2 to 3 on the
        // first panel, the ball rolls back from 1/2 to 1/3. A count that no longer includes the
        // current panel is ignored.
        if (currentPanelIndex < panels.Count && CountSteps() is var count && count != stepCount && count > currentPanelIndex)
            drive.Show(currentPanelIndex, stepCount = count, animate: true);
    }

    /// <summary>Also raised after a reconnection, when no club has been founded.</summary>
    void OnAllLeaguesRetrieved(IReadOnlyList<LeagueData> leagues)
    {
        // Besides a pending request and a new team ID, the panel must still be one from before the
        // creation, so that a repeated event can't skip the next panel.
        if (loadingPanel.IsLoading && PlayerData.UserInfo.TeamId != initialTeamId && !IsAfterCreation)
            NextPanel();
    }

    void OnTeamCreationFailed(string reason) => ShowRefusal();

    void ShowRefusal()
    {
        // Loading ends first, so that the form is usable again when the previous panel shows the
        // error.
        loadingPanel.EnableLoading(false);
        PrevPanel(showError: true);
    }

    /// <summary>Also raised for another captain's edit, which must not close a form that is still being filled in.</summary>
    void OnTeamInformationEdited()
    {
        if (!IsTeamEditFlow || !loadingPanel.IsLoading)
            return;

        // The protocol has no refusal of an edit: the update then still carries the old name.
        if (Managers.Get<TeamsManager>()!.JoinedTeam?.Name.Trim() == Managers.Get<TeamCustomizationManager>()!.TeamName.Trim())
            UIWrapper.ClosePopup(this);
        else
            ShowRefusal();
    }
}
