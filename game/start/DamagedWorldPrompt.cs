using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;

namespace Gridora.Start;

/// <summary>Holds the login until the player has agreed to replace the built-in server's damaged world.</summary>
sealed class DamagedWorldPrompt : Component
{
    public Action startNewWorld = null!;

    protected override void OnCreated() => Managers.Get<StartupFlowManager>()!.IsLoginHeld = true;

    protected override void OnStarted() =>
        StartRoutine(UILoginPage.OpenPopupWhenShown<UIDamagedWorldPopup>(popup => popup.StartNewWorld = OnAgreed));

    void OnAgreed()
    {
        startNewWorld();
        Managers.Get<StartupFlowManager>()!.IsLoginHeld = false;
    }
}
