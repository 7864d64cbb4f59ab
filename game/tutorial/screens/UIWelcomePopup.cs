/*
 * Fills its icon and texts from the joined team when it is shown. The OK button leads to
 * OnCloseButton, which closes the popup and may ask for notification permission. Continue comes
 * last and advances the tutorial.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Notifications.Local;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Tutorial;

/// <summary>Welcomes the player to the team just joined.</summary>
public sealed class UIWelcomePopup : UIPopup
{
    public UITeamPic teamIcon = null!;
    public UITeamName teamName = null!;
    public LocalizedRichText divisionText = null!;
    public LocalizedRichText teamLevelText = null!;
    public UIButtonWrapper okButton = null!;
    public UITutorial tutorial = null!;

    public override void OnCloseButton()
    {
        UIWrapper.ClosePopup(this);
        // The request gets Continue as its callback, so the tutorial waits for it. Without a
        // running tutorial or a notifications instance, Continue runs at once.
        if (GR_TutorialManager.Running is not null && GR_LocalNotifications.Instance is { } notifications)
            notifications.RequestPermissions(Continue);
        else
            Continue();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        okButton.AddListener(OnCloseButton);
    }

    protected override void OnShowStart()
    {
        tutorial.RefreshContainers();
        // Without a joined team, or if its name is null or empty, the icon and texts stay as they
        // are.
        if (Managers.Get<TeamsManager>()?.JoinedTeam is not { Name.Length: > 0 } team)
            return;
        teamIcon.Setup(new TeamPicData(team.Id, logoSprite: TeamUtils.GetCrest(team)));
        teamName.Setup(new TeamNameData(team.Id, team.Name));
        divisionText.ShowDivision(team.Division);
        teamLevelText.GenericTextReplacement($"{team.TeamLevel}");
    }

    static void Continue()
    {
        // The step is checked when Continue runs, so closing the popup during another step skips
        // nothing.
        if (GR_TutorialManager.Running is { } manager && manager.IsStep(TutorialStepName.TeamWelcomePopup))
            manager.GoToNextStep();
    }
}
