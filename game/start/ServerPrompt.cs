using System.Collections;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>
/// Holds the login until the built-in server runs. A damaged world is replaced once the player has agreed; on a full disk, the start is
/// repeated until there is room.
/// </summary>
public sealed class ServerPrompt : Component
{
    const float RetrySeconds = 2;

    public ServerProblem problem;

    /// <summary>Starts the server in the background, with a new world if its argument is true.</summary>
    public Func<bool, Task<ServerProblem>> startServer = null!;

    protected override void OnCreated() => Managers.Get<StartupFlowManager>()!.IsLoginHeld = true;

    protected override void OnStarted() => StartRoutine(Resolve());

    IEnumerator Resolve()
    {
        while (problem != ServerProblem.None)
            yield return problem == ServerProblem.DamagedWorld ? ReplaceWorld() : WaitForRoom();
        Managers.Get<StartupFlowManager>()!.IsLoginHeld = false;
    }

    IEnumerator ReplaceWorld()
    {
        var hasAgreed = false;
        yield return UILoginPage.OpenPopupWhenShown<UIDamagedWorldPopup>(popup => popup.StartNewWorld = () => hasAgreed = true);
        yield return Wait.Until(() => hasAgreed);
        yield return Start(withNewWorld: true);
    }

    IEnumerator WaitForRoom()
    {
        yield return UILoginPage.OpenPopupWhenShown<UIFullDiskPopup>();
        while (problem == ServerProblem.FullDisk)
        {
            yield return Wait.Seconds(RetrySeconds);
            yield return Start(withNewWorld: false);
        }

        UIWrapper.ClosePopup<UIFullDiskPopup>();
    }

    IEnumerator Start(bool withNewWorld)
    {
        var start = startServer(withNewWorld);
        yield return Wait.Until(() => start.IsCompleted);
        problem = start.Result;
    }
}
