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
        yield return Wait.Until(() => driver.LoginFlow.IsInitialized && !string.IsNullOrEmpty(Managers.Get<ITexts>()?.GetCurrentLanguageId()));
        driver.Connect(IdSource.Guest);
    }
}
