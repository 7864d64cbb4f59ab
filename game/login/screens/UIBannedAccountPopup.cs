using Gridora.Config;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Player;

namespace Gridora.Login;

/// <summary>Says that the account is banned. Closing it in any way leads to the login page.</summary>
public sealed class UIBannedAccountPopup : UIAccountPopup
{
    public LocalizedRichText userIdText = null!;

    public override bool EndsSession => true;

    public override void OnCloseButton()
    {
        SlotsManager.DeleteSavedEnergyMultiplier();
        Managers.Get<StartupFlowManager>()?.LoginFlow.LogOut();
    }

    /// <summary>Uses the persistent user id, because the session has ended and the player data has been reset.</summary>
    protected override void OnShowStart()
    {
        userIdText.Node.SetActive(GR_PlayerData.PersistentUserID.Length > 0);
        userIdText.GenericTextReplacement(GR_PlayerData.PersistentUserID);
    }
}
