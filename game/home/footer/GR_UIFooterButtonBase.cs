using Gridora.Connection;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Home;

/// <summary>A footer button that opens a page. It is selected while that page or one of its secondary pages is open.</summary>
public abstract class GR_UIFooterButtonBase<T> : UIFooterButtonBase where T : UIPage
{
    /// <summary>Other pages on which the button is selected.</summary>
    public List<Type> secondaryPages = [];

    public bool IsSelected { get; private set; }

    public override void Setup(UIFooter footer, int index, string tag)
    {
        base.Setup(footer, index, tag);
        Refresh();
    }

    public override bool IsThisPageYours(UIPage page) => page.GetType() == typeof(T);

    public override void SetInteraction(bool enable, bool refreshFeedback)
    {
        base.SetInteraction(enable, refreshFeedback);
        if (refreshFeedback)
            Refresh();
    }

    /// <summary>Shows the button as selected if one of its pages is open. A disabled button needs <paramref name="force"/>.</summary>
    public void ShowFeedback(bool force)
    {
        if ((button.Interactable || force) && UIWrapper.CurrentPage is { } page && (page is T || secondaryPages.Contains(page.GetType())))
            Show(IsSelected = true);
    }

    public void RemoveFeedback() => Show(IsSelected = false);

    protected override void OnButtonClick() => UIWrapper.OpenPage<T>(closePopups: true, forceRefresh: false);

    protected override void OnEnabled()
    {
        UIWrapper.OnPageShown += PageShown;
        UIWrapper.OnPopupShown += OnPopupShown;
        UIWrapper.OnPopupHidden += OnPopupHidden;
    }

    protected override void OnDisabled()
    {
        UIWrapper.OnPageShown -= PageShown;
        UIWrapper.OnPopupShown -= OnPopupShown;
        UIWrapper.OnPopupHidden -= OnPopupHidden;
    }

    /// <summary>Called when the button's own page is shown.</summary>
    protected virtual void OnPageShown() { }

    protected virtual void OnOtherPageShown(UIPage page) { }

    protected virtual void OnPopupShown(UIPopup? popup) { }

    protected virtual void OnPopupHidden(UIPopup popup) { }

    void PageShown(UIPage page)
    {
        // The tutorial may have disabled the button on the play screen.
        if (!button.Interactable && page.MacroState is not SlotsState && Managers.Get<ITutorial>() is { IsInProgress: true }
            && Managers.Get<GR_NavigationManager>()?.GetIsMinigameFlow() != true)
            SetInteraction(true, false);
        Refresh();
        if (page is T)
            OnPageShown();
        else
            OnOtherPageShown(page);
    }

    void Refresh()
    {
        RemoveFeedback();
        ShowFeedback(false);
    }
}
