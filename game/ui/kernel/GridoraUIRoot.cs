/*
 * Builds the node tree that holds the screens, then creates the UIManager with its page, popup,
 * shared, flyer and debug systems on the foreground canvas. Build comes first, because OnCreated
 * reads the fields it fills and connects the systems' shown and hidden events to the fade-out and
 * the backdrop. While enabled, the component listens for game state changes and hidden popups, and
 * each of these leads to OnChangeDetected, which lets a waiting popup open.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>The root of all screens. It opens queued popups when the UI state changes, and fades out closed screens.</summary>
public sealed class GridoraUIRoot : Component
{
    const float PageFade = 0.12f;
    const float PopupFade = 0.14f;

    public CanvasData ForegroundCanvas = null!;
    public PopupBackdrop backdrop = null!;
    public Afterimage afterimage = null!;

    UIManager manager = null!;
    UIPopupSystem popupSystem = null!;

    /// <summary>Builds the layers from back to front: page background, popup backdrop, screens, and the fade-out snapshot.</summary>
    public static void Build(Node root)
    {
        root.Rect.AnchorMin = System.Numerics.Vector2.Zero;
        root.Rect.AnchorMax = System.Numerics.Vector2.One;
        root.Rect.SizeDelta = System.Numerics.Vector2.Zero;
        var background = root.Fill(name: "Background");
        var backgroundCanvas = background.Add<Canvas>();
        background.Fill(name: "Ground").Show(new PageGround());
        background.Add<GR_BackgroundManager>(made => made.Background = backgroundCanvas);

        var backdrop = root.Fill(name: "Backdrop");
        var backdropCanvas = backdrop.Add<Canvas>(canvas => (canvas.OwnOrder, canvas.Enabled) = (true, false));
        var group = backdrop.Add<Group>();
        backdrop.Add<Mask>();
        var page = backdrop.Fill(name: "Page").Add<RawImage>(image => image.TakesHits = false);

        var foreground = root.Fill(name: "Foreground");
        var canvasData = foreground.Add<CanvasData>();
        canvasData.canvas = foreground.Add<Canvas>();
        canvasData.elementsContainer = foreground.Fill(name: "Screens");

        var leaving = root.Fill(name: "Afterimage");
        leaving.Add<Canvas>(canvas => (canvas.OwnOrder, canvas.Order) = (true, 10_000));
        var picture = leaving.Add<RawImage>(image => image.TakesHits = false);
        var afterimage = leaving.Add<Afterimage>(made => made.picture = picture);

        // The fields are set in the callback because OnCreated already uses the canvas, the
        // backdrop and the snapshot.
        root.Add<GridoraUIRoot>(ui =>
        {
            ui.ForegroundCanvas = canvasData;
            ui.afterimage = afterimage;
            ui.backdrop = root.Add<PopupBackdrop>(made => (made.page, made.canvas, made.group, made.afterimage) = (page, backdropCanvas, group, afterimage));
        });
    }

    protected override void OnCreated()
    {
        // A second root removes itself and returns early. Its manager stays null, which is what
        // OnEnabled and OnDisabled check before touching any event.
        if (UIManager.Instance is not null)
        {
            Node.Destroy();
            return;
        }

        World.Keep(Node);
        var pages = new UIPageSystem(ForegroundCanvas);
        popupSystem = new UIPopupSystem(ForegroundCanvas);
        manager = new UIManager(
            this, pages, popupSystem, new UISharedSystem(ForegroundCanvas), new UIFlyerSystem(ForegroundCanvas), new UIDebugSystem(ForegroundCanvas));
        // FadeOut ignores a repeated call until its next update, so the first duration wins: if a
        // popup and then a page are hidden in one frame, the fade lasts 0.14, not 0.12.
        pages.ObjectHidden += _ => afterimage.FadeOut(PageFade);
        popupSystem.ObjectHidden += _ => afterimage.FadeOut(PopupFade);
        popupSystem.ObjectShown += OnPopupCovered;
        popupSystem.ObjectHidden += backdrop.OnPopupHidden;
        popupSystem.ObjectShown += backdrop.OnPopupShown;
        Utils.NativeAlertView.Opened += UIAlertPopup.Open;
    }

    /// <summary>
    /// Only the screens' container is adapted; the background, the backdrop and the snapshot are
    /// not passed on.
    /// </summary>
    protected override void OnStarted() => NotchAdapter.Adapt(ForegroundCanvas.elementsContainer.Rect);

    protected override void OnEnabled()
    {
        if (manager is null)
            return;
        GameState.OnGameStateStart += OnGameStateChanged;
        UIWrapper.OnPopupHidden += OnPopupHidden;
        popupSystem.ObjectHidden += OnObjectHidden;
    }

    protected override void OnDisabled()
    {
        if (manager is null)
            return;
        GameState.OnGameStateStart -= OnGameStateChanged;
        UIWrapper.OnPopupHidden -= OnPopupHidden;
        popupSystem.ObjectHidden -= OnObjectHidden;
    }

    protected override void OnUpdate() => manager.OnUpdate();

    protected override void OnLateUpdate() => manager.OnAfterUpdate();

    /// <summary>Opens a queued popup if one can be triggered.</summary>
    public void OnChangeDetected()
    {
        UIWrapper.OnChangeDetected?.Invoke();
        // A queued popup opens here without going through UIWrapper.OpenPopup, so CurrentPopup
        // must be updated and OnPopupShown raised separately.
        if (popupSystem.EvaluateToTriggerPendingPopup())
            UIWrapper.RefreshCurrentPopup();
    }

    /// <summary>A new popup hides the one below it, which should fade out instead of vanishing.</summary>
    void OnPopupCovered(UIObject popup)
    {
        // The count includes the popup just shown: at 1 nothing was covered, at 2 an older popup
        // has disappeared beneath it.
        if (popupSystem.ActivePopupsCount > 1)
            afterimage.FadeOut(PopupFade);
    }

    void OnGameStateChanged(BaseState state) => OnChangeDetected();

    void OnPopupHidden(UIPopup popup) => OnChangeDetected();

    /// <summary>
    /// Waits for the end of the frame because UIWrapper hides popups before its own work is done:
    /// on a page change, unanswered ones return to the queue only after all are hidden.
    /// </summary>
    void OnObjectHidden(UIObject popup) => StartRoutine(CheckQueueAtEndOfFrame());

    System.Collections.IEnumerator CheckQueueAtEndOfFrame()
    {
        yield return Wait.EndOfFrame;
        OnChangeDetected();
    }
}
