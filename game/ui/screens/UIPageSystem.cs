using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Keeps one page open. The next page is shown once the current one is hidden.</summary>
public sealed class UIPageSystem(CanvasData canvasData) : UISystem<UIPage>(canvasData)
{
    UIPage? followingPage;
    bool followingPageWithAnimation;

    public UIPage? CurrentPage { get; private set; }

    public override int BackButtonPriority => 50;

    /// <summary>
    /// A page slides in from the side of its footer button, relative to the previous page's button; otherwise from the bottom.
    /// </summary>
    internal static Clip EnterClip(UIPage? last, UIPage next)
    {
        if (Device.ReducedMotion)
            return Motions.PageFadeIn;
        var settings = Databases.GetSetting<UISettings>();
        var from = UIWrapper.GetFooterIdxFromPage(last);
        var to = UIWrapper.GetFooterIdxFromPage(next);
        return from == to || from < 0 || to < 0 ? settings.EnterFromBottomClip
            : from < to ? settings.EnterFromRightClip
            : settings.EnterFromLeftClip;
    }

    public override T? Show<T>(bool withAnimation) where T : class
    {
        if (Get<T>() is not { } screen)
            return null;
        var page = (UIPage)(UIObject)screen;
        if (CurrentPage is null)
            // The first page is visible from the first frame, without an animation.
            SetCurrentPage(page, false);
        else if (CurrentPage == page && followingPage is null)
            page.OnRefresh();
        else
            Swap(page, withAnimation);
        return screen;
    }

    /// <summary>Pages are never hidden in bulk.</summary>
    public override void HideAll<T>() { }

    public override bool OnBackButton()
    {
        if (activeObjects.LastOrDefault() is not UIPage page || Managers.Get<ITutorial>() is { IsInProgress: true, IsMinimalFtueEnabled: true })
            return false;
        page.OnBackButton();
        return true;
    }

    void SetCurrentPage(UIPage page, bool withAnimation)
    {
        CurrentPage = page;
        followingPage = null;
        page.Show(withAnimation);
    }

    void Swap(UIPage page, bool withAnimation)
    {
        followingPage = page;
        followingPageWithAnimation = withAnimation;
        // If the current page is already exiting, its HideEnd handler will show the most recently requested page.
        if (CurrentPage!.IsExiting)
            return;
        CurrentPage.HideEnd += OnSwapPageOnHiding;
        CurrentPage.Hide(withAnimation);
    }

    void OnSwapPageOnHiding(UIObject hidden)
    {
        hidden.HideEnd -= OnSwapPageOnHiding;
        SetCurrentPage(followingPage!, followingPageWithAnimation);
    }
}
