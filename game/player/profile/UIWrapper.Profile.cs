using Gridora.Core;
using Gridora.Player;

namespace Gridora.Ui;

public static partial class UIWrapper
{
    public static void OpenProfile(string playerId)
    {
        Managers.Get<GR_NavigationManager>()?.SetSelectedPlayerID(playerId);
        OpenPopup<UIProfilePopup>();
    }
}
