using System.Collections;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// The first steps of the game: the login page, then a login by itself when the player has an account on this device and
/// did not log out of it.
/// </summary>
sealed class StartupConnection(StartupFlowManager manager)
{
    readonly ILoginFlow loginFlow = manager.LoginFlow;

    internal IEnumerator Execute()
    {
        var began = Time.Real;
        ServiceImplementationHolder<IScreens>.Implementation?.OpenLoginPage(closePopups: false);
        yield return Wait.Until(() => loginFlow.IsInitialized && !string.IsNullOrEmpty(Managers.Get<ITexts>()?.GetCurrentLanguageId()));
        if (manager.shouldUseFakeLoadingTime && manager.fakeLoadingTime - (Time.Real - began) is > 0 and var rest)
            yield return Wait.Seconds(rest);

        if (ShouldLoginAutomatically())
            manager.ScheduleNewConnection(0, StartupFlowManager.ConnectionContext.Standard);
    }

    bool ShouldLoginAutomatically() =>
        loginFlow is { LastChoiceWasToBeLoggedOut: false, LastUsedIdSource: not IdSource.None };
}
