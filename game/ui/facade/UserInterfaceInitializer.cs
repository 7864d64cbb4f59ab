using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Base class for a feature's reactions to pages and popups being shown and hidden.</summary>
public abstract class UserInterfaceInitializer : Component
{
    /// <summary>If a page is already open, reports it immediately.</summary>
    protected override void OnCreated()
    {
        if (UIWrapper.CurrentPage is { } page)
            OnPageShown(page);
    }

    protected override void OnEnabled()
    {
        UIWrapper.OnPageShown += OnPageShown;
        UIWrapper.OnPageHidden += OnPageHidden;
        UIWrapper.OnPopupShown += OnPopupShown;
        UIWrapper.OnPopupHidden += OnPopupHidden;
    }

    protected override void OnDisabled()
    {
        UIWrapper.OnPageShown -= OnPageShown;
        UIWrapper.OnPageHidden -= OnPageHidden;
        UIWrapper.OnPopupShown -= OnPopupShown;
        UIWrapper.OnPopupHidden -= OnPopupHidden;
    }

    protected abstract void OnPageShown(UIPage page);

    protected virtual void OnPageHidden(UIPage page) { }

    protected virtual void OnPopupShown(UIPopup? popup) { }

    protected virtual void OnPopupHidden(UIPopup popup) { }
}
