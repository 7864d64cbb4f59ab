using System.Collections;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// The first steps of the start-up: opens the login page, then logs in automatically if this device has an account and the player
/// has not logged out.
/// </summary>
sealed class StartupConnection(StartupFlowManager manager)
{
    readonly ILoginFlow loginFlow = manager.LoginFlow;

    internal IEnumerator Execute()
    {
        var startTime = Time.Real;
        ServiceImplementationHolder<IScreens>.Implementation?.OpenLoginPage(closePopups: false);
        yield return Wait.Until(() => manager.IsReadyToLogIn);
        if (manager.shouldUseFakeLoadingTime && manager.fakeLoadingTime - (Time.Real - startTime) is > 0 and var rest)
            yield return Wait.Seconds(rest);

        if (ShouldLoginAutomatically())
            manager.ScheduleNewConnection(0, StartupFlowManager.ConnectionContext.Standard);
        else
            manager.IsAutomaticLoginPending = false;
    }

    bool ShouldLoginAutomatically() =>
        loginFlow is { LastChoiceWasToBeLoggedOut: false, LastUsedIdSource: not IdSource.None };
}
