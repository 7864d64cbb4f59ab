using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Login;

/// <summary>Proposes an account to a guest who has got into the game.</summary>
public sealed class UIGuestIncentivePopup : UIPopup
{
    public UIButtonWrapper facebookLogin = null!;
    public UITeamPic teamPic = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        facebookLogin.AddListener(() => UILoginPage.Connect(IdSource.Facebook));
    }

    protected override void OnShowStart() => teamPic.Setup(new TeamPicData(PlayerData.UserInfo.TeamId));
}
