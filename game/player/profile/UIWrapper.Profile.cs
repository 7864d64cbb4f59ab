using Gridora.Core;
using Gridora.Player;

namespace Gridora.Ui;

public static partial class UIWrapper
{
    /// <param name="playerId">Empty for the local player while disconnected.</param>
    public static void OpenProfile(string playerId)
    {
        Managers.Get<GR_NavigationManager>()?.SetSelectedPlayerID(playerId.Length > 0 ? playerId : GR_PlayerData.PersistentUserID);
        OpenPopup<UIProfilePopup>();
    }
}
