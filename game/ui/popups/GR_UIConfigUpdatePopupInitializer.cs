/*
 * Decides when the popup that covers a configuration update may open. A server message opens it at
 * once if the home page is uncovered, and otherwise sets updateScheduled. The page and popup
 * events then retry while that flag is set. Opening does not clear the flag; the end of the update
 * does, or the popup being hidden away from the home page.
 */
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>Settings that the server announces during the game are taken over on the home page, while nothing else is open.</summary>
public sealed class GR_UIConfigUpdatePopupInitializer : UserInterfaceInitializer, IDependantModule
{
    /// <summary>
    /// Set only when a message could not be acted on at once, so an update opened directly leaves
    /// it false.
    /// </summary>
    bool updateScheduled;

    public IReadOnlyList<Type> DependenceManagers => [typeof(ConfigurationManager)];

    static bool MainPageIsOpen => UIWrapper.CurrentPage is UIMainPage && UIWrapper.CurrentPopup is null;

    public void Enable()
    {
        Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateMessageReceived += OnConfigurationUpdateMessageReceived;
        Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateEnded += OnConfigurationUpdateEnded;
    }

    public void Disable()
    {
        Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateMessageReceived -= OnConfigurationUpdateMessageReceived;
        Managers.Get<ConfigurationManager>()!.OnConfigurationUpdateEnded -= OnConfigurationUpdateEnded;
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UIWrapper.OnPopupsHidden += OnPopupsHidden;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        UIWrapper.OnPopupsHidden -= OnPopupsHidden;
    }

    protected override void OnPageShown(UIPage page)
    {
        if (updateScheduled && page is UIMainPage)
            OpenConfigUpdatePopup();
    }

    protected override void OnPopupHidden(UIPopup popup)
    {
        if (!updateScheduled)
            return;
        // With the flag still set, hiding any popup that uncovers the home page starts the update,
        // even the update popup itself. Hidden elsewhere, the update popup drops the request
        // instead.
        if (MainPageIsOpen)
            OpenConfigUpdatePopup();
        else if (popup is UIConfigUpdatePopup)
            updateScheduled = false;
    }

    static void OpenConfigUpdatePopup()
    {
        // Several events can lead here for one request, so this keeps an open popup from
        // triggering a second check.
        if (UIWrapper.CurrentPopup is UIConfigUpdatePopup)
            return;
        Managers.Get<ConfigurationManager>()?.CheckForUpdates();
        UIWrapper.OpenPopup<UIConfigUpdatePopup>();
    }

    void OnConfigurationUpdateMessageReceived()
    {
        if (MainPageIsOpen)
            OpenConfigUpdatePopup();
        else
            updateScheduled = true;
    }

    void OnConfigurationUpdateEnded() => updateScheduled = false;

    void OnPopupsHidden()
    {
        if (updateScheduled && MainPageIsOpen)
            OpenConfigUpdatePopup();
    }
}
