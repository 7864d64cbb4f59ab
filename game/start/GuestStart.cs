using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Start;

/// <summary>Signs in as a guest automatically, as soon as the login is ready.</summary>
sealed class GuestStart : Component
{
    protected override void OnStarted() => StartRoutine(SignIn());

    static IEnumerator SignIn()
    {
        var driver = Managers.Get<StartupFlowManager>()!;
        yield return Wait.Until(() => driver.IsReadyToLogIn);
        // Only the player may decide to give up a stored account.
        if (Secrets.IsUnreadable)
            Log.Warning("Not signing in automatically, because the stored login cannot be read");
        else
            driver.Connect(IdSource.Guest);
    }
}
