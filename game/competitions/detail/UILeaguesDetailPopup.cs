/*
 * Opens the selected competition in one of three containers and keeps it up to date. Each opening
 * hides them all and requests the focused league; the first matching answer picks a container and
 * calls its InitData, and later ones call UpdateData. The field shown tells these two phases
 * apart.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>The selected competition, in the container for its kind. It follows results that arrive while it is open.</summary>
public sealed class UILeaguesDetailPopup : UIPopup
{
    public UIButtonWrapper infoButton = null!;
    public UICompetitionLeagueContainer matchesAndLeaguesContainer = null!;
    public UICompetitionBowlContainer bowlDivisionContainer = null!;
    public UICompetitionWorldDivisionContainer worldDivisionContainer = null!;
    public Node content = null!;
    public Node noLeagueMessage = null!;

    /// <summary>Null until the league has been shown in this opening.</summary>
    UICompetitionTypeContainer? shown;

    static LeaguesManager Leagues => Managers.Get<LeaguesManager>()!;

    UICompetitionTypeContainer[] Containers => [matchesAndLeaguesContainer, bowlDivisionContainer, worldDivisionContainer];

    protected override void OnCreated()
    {
        base.OnCreated();
        infoButton.AddListener(UIWrapper.OpenPopup<UICompetitionInfoPopup>);
    }

    protected override void OnEnabled()
    {
        // Held in a local so that unsubscribing reaches the same manager that was subscribed to.
        var leagues = Leagues;
        SubscribeUntilDisabled(() => leagues.OnLeagueDataRetrieved += OnLeagueDataRetrieved, () => leagues.OnLeagueDataRetrieved -= OnLeagueDataRetrieved);
        // A changed league takes the same path as a fetched one, so it can also be the first to
        // fill the popup.
        SubscribeUntilDisabled(() => leagues.OnLeagueChanged += OnLeagueDataRetrieved, () => leagues.OnLeagueChanged -= OnLeagueDataRetrieved);
        SubscribeUntilDisabled(() => leagues.OnAllLeaguesRetrieved += OnAllLeaguesRetrieved, () => leagues.OnAllLeaguesRetrieved -= OnAllLeaguesRetrieved);
    }

    protected override void OnShowStart()
    {
        // Must be cleared before the request: a cached league arrives during that call and would
        // otherwise go to UpdateData, leaving its container hidden.
        shown = null;
        foreach (var container in Containers)
            container.Node.SetActive(false);
        // A cached league is delivered during the request; any other leaves the message up until it has been fetched.
        ShowContent(false);
        Leagues.RequestFocusedLeagueData();
    }

    protected override void OnHideStart()
    {
        // Clears the cups of all three containers, so it need not know which one was shown.
        foreach (var container in Containers)
            container.CleanCupPrefabs();
    }

    void OnLeagueDataRetrieved(LeagueData league)
    {
        if (!league.IsSelected())
            return;
        // Sorts the league's own lists in place, before either path below hands them to a
        // container.
        foreach (var day in league.Days)
            day.DayMatches.Sort(MatchesManager.SortMatches);
        if (shown is not null)
        {
            shown.UpdateData(league);
            return;
        }

        ShowContent(true);
        // Anything that is neither world nor main league data is shown as a cup.
        shown = league switch
        {
            WorldLeagueData => worldDivisionContainer,
            MainLeagueData => matchesAndLeaguesContainer,
            _ => bowlDivisionContainer,
        };
        shown.InitData(league);
    }

    void OnAllLeaguesRetrieved(IReadOnlyList<LeagueData> leagues)
    {
        // The full list may bring the league that the first request could not deliver, so it is
        // asked for again. Once a league is shown, there is nothing to repeat.
        if (shown is null)
            Leagues.RequestFocusedLeagueData();
    }

    /// <summary>
    /// The button needs its own switch because it sits beside the close button, outside content.
    /// </summary>
    void ShowContent(bool hasLeague)
    {
        content.SetActive(hasLeague);
        infoButton.Node.SetActive(hasLeague);
        noLeagueMessage.SetActive(!hasLeague);
    }
}
