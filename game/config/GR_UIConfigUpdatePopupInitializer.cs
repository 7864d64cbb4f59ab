using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// Lets an announced configuration come when the player is on the home page and does nothing else, behind a short popup:
/// no price and no text changes under his finger.
/// </summary>
public sealed class GR_UIConfigUpdatePopupInitializer : Component, IDependantModule
{
    const float MIN_SECONDS = 2;
    const float MAX_SECONDS = 6;

    bool updateScheduled;
    Routine? popup;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(ConfigurationManager)];

    static ConfigurationManager Manager => Managers.Get<ConfigurationManager>()!;

    static IConfigurationScreens? Screens => ServiceImplementationHolder<IConfigurationScreens>.Implementation;

    public void Enable()
    {
        Manager.OnConfigurationUpdateMessageReceived += OnConfigurationUpdateMessageReceived;
        Manager.OnConfigurationUpdateEnded += OnConfigurationUpdateEnded;
    }

    public void Disable()
    {
        Manager.OnConfigurationUpdateMessageReceived -= OnConfigurationUpdateMessageReceived;
        Manager.OnConfigurationUpdateEnded -= OnConfigurationUpdateEnded;
    }

    /// <summary>The UI calls this when a page was shown or a popup was hidden.</summary>
    public void OnScreensChanged()
    {
        if (!updateScheduled || popup.IsRunning() || Screens is not { IsHomeFree: true } screens)
            return;
        Manager.CheckForUpdates();
        screens.OpenConfigUpdatePopup();
        popup = StartRoutine(CloseWhenDone(screens));
    }

    void OnConfigurationUpdateMessageReceived()
    {
        updateScheduled = true;
        OnScreensChanged();
    }

    void OnConfigurationUpdateEnded() => updateScheduled = false;

    /// <summary>Long enough to be read, and never in the way for long: a slow update goes on without the popup.</summary>
    static IEnumerator CloseWhenDone(IConfigurationScreens screens)
    {
        var opened = Time.Now;
        yield return Wait.Until(() => Time.Now - opened >= (Manager.UpdateIsInProgress ? MAX_SECONDS : MIN_SECONDS));
        screens.CloseConfigUpdatePopup();
    }
}
