using System.Collections;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>Holds the login until there is room on the disk, and the built-in server can start.</summary>
public sealed class FullDiskPrompt : Component
{
    const float RetrySeconds = 2;

    public Func<bool> tryToStartServer = null!;

    protected override void OnCreated() => Managers.Get<StartupFlowManager>()!.IsLoginHeld = true;

    protected override void OnStarted() => StartRoutine(WaitForRoom());

    IEnumerator WaitForRoom()
    {
        yield return UILoginPage.OpenPopupWhenShown<UIFullDiskPopup>();
        do
            yield return Wait.Seconds(RetrySeconds);
        while (!tryToStartServer());
        UIWrapper.ClosePopup<UIFullDiskPopup>();
        Managers.Get<StartupFlowManager>()!.IsLoginHeld = false;
    }
}
