using System.Collections;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>
/// Applies an announced configuration update behind a short popup, once the player is idle on the home page, so that no price or
/// text changes during an interaction.
/// </summary>
public sealed class GR_UIConfigUpdatePopupInitializer : Component, IDependantModule
{
    const float MIN_SECONDS = 2;
    const float MAX_SECONDS = 6;

    bool updateScheduled;
    bool isPopupOpen;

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
        if (!updateScheduled || isPopupOpen || Screens is not { IsHomeFree: true } screens)
            return;
        isPopupOpen = true;
        Manager.CheckForUpdates();
        screens.OpenConfigUpdatePopup();
        StartRoutine(CloseWhenDone(screens));
    }

    void OnConfigurationUpdateMessageReceived()
    {
        updateScheduled = true;
        OnScreensChanged();
    }

    void OnConfigurationUpdateEnded() => updateScheduled = false;

    /// <summary>
    /// Keeps the popup open long enough to be read, but no longer than the maximum: a slow update continues without it.
    /// </summary>
    IEnumerator CloseWhenDone(IConfigurationScreens screens)
    {
        var opened = Time.Now;
        yield return Wait.Until(() => Time.Now - opened >= (Manager.UpdateIsInProgress ? MAX_SECONDS : MIN_SECONDS));
        // Closing reopens the popup for a version that was announced meanwhile, but not for the update that is still running.
        updateScheduled &= !Manager.UpdateIsInProgress;
        isPopupOpen = false;
        screens.CloseConfigUpdatePopup();
    }
}
