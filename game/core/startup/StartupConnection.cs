using System.Collections;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>
/// The first steps of the game: the login page, then a login by itself when the player has an account on this device and
/// did not log out of it.
/// </summary>
sealed class StartupConnection(StartupFlowManager manager)
{
    /// <summary>Neither stored credentials nor texts may keep the player out for ever.</summary>
    const float LongestWait = 10;

    readonly ILoginFlow loginFlow = manager.LoginFlow;

    internal IEnumerator Execute()
    {
        var began = Time.Real;
        ServiceImplementationHolder<IScreens>.Implementation?.OpenLoginPage(closePopups: false);
        var mustWait = !loginFlow.IsInitialized;
        if (mustWait)
            Managers.Get<ILoginFlowEvents>()?.ShowWaitForConnectionUI?.Invoke();
        yield return WaitFor("stored login", () => loginFlow.IsInitialized);
        yield return WaitFor("language", () => !string.IsNullOrEmpty(Managers.Get<ITexts>()?.GetCurrentLanguageId()));
        if (manager.shouldUseFakeLoadingTime && manager.fakeLoadingTime - (Time.Real - began) is > 0 and var rest)
            yield return Wait.Seconds(rest);

        if (ShouldLoginAutomatically())
            manager.ScheduleNewConnection(0, StartupFlowManager.ConnectionContext.Standard);
        else if (mustWait)
            Managers.Get<ILoginFlowEvents>()?.DismissWaitForConnectionUI?.Invoke();
    }

    bool ShouldLoginAutomatically() =>
        loginFlow is { IsInitialized: true, LastChoiceWasToBeLoggedOut: false, LastUsedIdSource: not IdSource.None };

    static IEnumerator WaitFor(string what, Func<bool> isThere)
    {
        var giveUp = Time.Real + LongestWait;
        while (!isThere() && Time.Real < giveUp)
            yield return null;
        if (!isThere())
            Log.Warning($"The start goes on without the {what}: it did not come within {LongestWait} s");
    }
}
