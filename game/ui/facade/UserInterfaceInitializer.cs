using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Base of what a subsystem does when pages and popups come and go.</summary>
public abstract class UserInterfaceInitializer : Component
{
    /// <summary>One that comes after its page hears of that page at once.</summary>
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
