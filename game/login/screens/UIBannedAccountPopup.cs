using Gridora.Config;
using Gridora.Core;
using Gridora.Player;

namespace Gridora.Login;

/// <summary>The server has banned the account. There is nothing to go back to: all ways out lead to the login page.</summary>
public sealed class UIBannedAccountPopup : UIAccountPopup
{
    public LocalizedRichText userIdText = null!;

    public override void OnCloseButton() => Managers.Get<StartupFlowManager>()?.LoginFlow.LogOut();

    /// <summary>The session is over by now, and with it what is known of the player.</summary>
    protected override void OnShowStart()
    {
        userIdText.Node.SetActive(GR_PlayerData.PersistentUserID.Length > 0);
        userIdText.GenericTextReplacement(GR_PlayerData.PersistentUserID);
    }
}
