/*
 * Orders the teams it receives, passes them to the base page and arms a hand that points at row 0
 * of the list. Showing the page hides the running tutorial's panel, and hiding the page restores
 * it. OnLateUpdate moves and fades the hand for as long as the flag holds.
 */
using Gridora.Engine;
using Gridora.Teams;

namespace Gridora.Tutorial;

/// <summary>The team selection of a new player: teams with room come first, and a hand points at the first one.</summary>
public sealed class UITutorialTeamSelectionPage : UITeamSelectionPage
{
    const int CrowdedTeamSize = 17;
    const float HandFadeSeconds = 0.2f;

    public Group tutorialHand = null!;

    bool isTutorialHandActive;

    public override bool HasHeader => false;

    /// <summary>
    /// False sorts before true and OrderBy is stable, so sizes 20, 5, 17, 16 become 5, 16, 20, 17.
    /// </summary>
    public static List<TeamData> GetTutorialTeams(IEnumerable<TeamData> teams) => [.. teams.OrderBy(team => team.MembersCount >= CrowdedTeamSize)];

    protected override void OnShowStart()
    {
        base.OnShowStart();
        GR_TutorialManager.Running?.HidePanel();
        (isTutorialHandActive, tutorialHand.Alpha) = (false, 0);
    }

    protected override void OnHideStart()
    {
        base.OnHideStart();
        GR_TutorialManager.Running?.RestorePanelWithCurrentStep();
    }

    protected override void OnTeamsReceived(List<TeamData> teams)
    {
        base.OnTeamsReceived(GetTutorialTeams(teams));
        isTutorialHandActive = true;
    }

    /// <summary>The hand fades out for good once the player scrolls.</summary>
    protected override void OnLateUpdate()
    {
        var list = teamJoinPanel.listAdapter;
        var row = list.VisibleRow(0)?.Root.Get<UITeamItem>();
        // The flag can only fall here, so a drag or a missing row ends the hint until teams arrive
        // again. A list that fits its viewport cannot scroll, so its position is ignored.
        isTutorialHandActive &= row is not null && !list.IsDragging && (list.ContentSize <= list.ViewportSize || list.Position > 0.999f);
        if (isTutorialHandActive)
            tutorialHand.Rect.World = row!.tutorialHandPinPoint.Rect.World;
        tutorialHand.Alpha += (isTutorialHandActive ? 1 : -1) * Time.Delta / HandFadeSeconds;
    }
}
