using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>A button that opens the local player's profile.</summary>
public sealed class UIRedirectToProfile : Component
{
    public UIButtonWrapper button = null!;

    protected override void OnCreated() => button.AddListener(OnButtonPressed);

    static void OnButtonPressed()
    {
        if (!SlotsManager.InterceptsNavigation())
            UIWrapper.OpenProfile(PlayerData.UserInfo.UserId);
    }
}
