/*
 * Lists the leagues that LeaguesManager delivers and shows the team's division above them. Showing
 * the page requests the leagues, and the answer arrives through an event that fills the list. The
 * division comes straight from the joined team, so it is set at once and again after each league
 * event.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Teams;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>The competitions of the player's team, one row each, below the team's division.</summary>
public sealed class UILeaguesPage : UIPage
{
    /// <summary>
    /// Also used when the joined team has no division.
    /// </summary>
    const uint DivisionWithoutTeam = 10;

    public LocalizedRichText divisionNumber = null!;
    public Image divisionShield = null!;
    public UIButtonWrapper infoButton = null!;
    public GenericListAdapter list = null!;

    public override BaseState MacroState => new LeagueState();

    static LeaguesManager? Leagues => Managers.Get<LeaguesManager>();

    public override void OnBackButton() => UIWrapper.OpenPage<UIMainPage>();

    protected override void OnCreated()
    {
        infoButton.AddListener(UIWrapper.OpenPopup<UIDivisionsPopup>);
        Leagues?.RequestPlayerLeagues();
    }

    protected override void OnEnabled()
    {
        SubscribeUntilDisabled(() => Leagues?.OnPlayerLeaguesRetrieved += OnLeaguesRetrieved, () => Leagues?.OnPlayerLeaguesRetrieved -= OnLeaguesRetrieved);
        SubscribeUntilDisabled(() => Leagues?.OnLeagueChanged += OnLeagueChanged, () => Leagues?.OnLeagueChanged -= OnLeagueChanged);
    }

    protected override void OnShowStart()
    {
        Leagues?.RequestPlayerLeagues();
        SetupDivisionData();
    }

    void OnLeaguesRetrieved(List<LeagueData> leagues)
    {
        // An empty answer keeps the rows already shown.
        if (leagues.Count == 0)
            return;
        list.Initialize(leagues);
        // Dragging is useful only if the rows overflow the view. The content size is read after
        // Initialize, which sets the rows.
        list.DragEnabled = list.ContentSize > list.ViewportSize;
        // A new season may have begun while the page is open.
        SetupDivisionData();
    }

    void OnLeagueChanged(LeagueData league)
    {
        // Refreshes the list whichever league changed, without stopping a scroll in progress.
        list.Refresh(keepVelocity: true);
        // The rows show the division too.
        SetupDivisionData();
    }

    void SetupDivisionData()
    {
        var division = Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? DivisionWithoutTeam;
        divisionNumber.GenericTextReplacement($"{division}");
        divisionShield.Sprite = new DivisionShield((int)division);
    }
}
