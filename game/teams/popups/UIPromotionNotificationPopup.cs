/*
 * Shows the player's own team, whose id is read from UserInfo each time the popup starts to show,
 * so it must be set by then. The confirm button goes through OnCloseButton, so both ways out
 * behave alike.
 */
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>Announces that the player has been made a captain.</summary>
public sealed class UIPromotionNotificationPopup : UIConfirmationPopup
{
    public UITeamPic teamIcon = null!;
    public UITeamName teamName = null!;

    public override bool MustBeAnswered => true;

    public override void OnCloseButton() => UIWrapper.ClosePopup(this);

    protected override void OnConfirmButton() => OnCloseButton();

    protected override void OnShowStart()
    {
        var teamId = PlayerData.UserInfo.TeamId;
        teamIcon.Setup(new TeamPicData(teamId));
        teamName.Setup(new TeamNameData(teamId));
    }
}
