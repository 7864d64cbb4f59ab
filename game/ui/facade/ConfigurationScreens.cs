/*
 * Opens and closes the configuration update popup through UIWrapper, and calls OnScreensChanged on
 * its initializer when a page is shown, a popup is hidden or all popups are closed together.
 */
using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Shows the popup for a configuration update, and notifies its initializer when the visible screen changes.</summary>
public sealed class ConfigurationScreens : UserInterfaceInitializer, IConfigurationScreens
{
    GR_UIConfigUpdatePopupInitializer? initializer;

    public bool IsHomeFree => UIWrapper.CurrentPage is { IsMainPage: true } && UIWrapper.CurrentPopup is null;

    public void OpenConfigUpdatePopup() => UIWrapper.OpenPopup<UIConfigUpdatePopup>();

    public void CloseConfigUpdatePopup() => UIWrapper.ClosePopup<UIConfigUpdatePopup>();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // CloseAllPopups raises this event and not OnPopupHidden, so the base class's
        // subscriptions would miss it.
        UIWrapper.OnPopupsHidden += NotifyScreensChanged;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        UIWrapper.OnPopupsHidden -= NotifyScreensChanged;
    }

    protected override void OnPageShown(UIPage page) => NotifyScreensChanged();

    protected override void OnPopupHidden(UIPopup popup) => NotifyScreensChanged();

    /// <summary>
    /// While the search finds nothing the field stays null, so the next change searches again.
    /// </summary>
    void NotifyScreensChanged() => (initializer ??= World.Find<GR_UIConfigUpdatePopupInitializer>())?.OnScreensChanged();
}
