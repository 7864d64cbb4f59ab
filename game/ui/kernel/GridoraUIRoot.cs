using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>
/// The root of all screens. It lets popups that wait come as soon as something has changed, and lets fade what was closed.
/// </summary>
public sealed class GridoraUIRoot : Component
{
    const float PageFade = 0.12f;
    const float PopupFade = 0.14f;

    public CanvasData ForegroundCanvas = null!;
    public PopupBackdrop backdrop = null!;
    public Afterimage afterimage = null!;

    UIManager manager = null!;
    UIPopupSystem popupSystem = null!;

    /// <summary>The layers from back to front: the ground of all pages, what lies behind popups, the screens, and what fades away.</summary>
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
        var page = backdrop.Fill(name: "Page").Add<RawImage>(image => image.TakesHits = false);

        var foreground = root.Fill(name: "Foreground");
        var canvasData = foreground.Add<CanvasData>();
        canvasData.canvas = foreground.Add<Canvas>();
        canvasData.elementsContainer = foreground.Fill(name: "Screens");

        var leaving = root.Fill(name: "Afterimage");
        leaving.Add<Canvas>(canvas => (canvas.OwnOrder, canvas.Order) = (true, 10_000));
        var picture = leaving.Add<RawImage>(image => image.TakesHits = false);
        var afterimage = leaving.Add<Afterimage>(made => made.picture = picture);

        root.Add<GridoraUIRoot>(ui =>
        {
            ui.ForegroundCanvas = canvasData;
            ui.afterimage = afterimage;
            ui.backdrop = root.Add<PopupBackdrop>(made => (made.page, made.canvas, made.group) = (page, backdropCanvas, group));
        });
    }

    protected override void OnCreated()
    {
        if (UIManager.Instance is not null)
        {
            Node.Destroy();
            return;
        }

        World.Keep(Node);
        var pages = new UIPageSystem(ForegroundCanvas);
        popupSystem = new UIPopupSystem(ForegroundCanvas);
        manager = new UIManager(pages, popupSystem, new UISharedSystem(ForegroundCanvas), new UIFlyerSystem(ForegroundCanvas));
        pages.ObjectHidden += _ => afterimage.Leave(PageFade);
        popupSystem.ObjectHidden += _ => afterimage.Leave(PopupFade);
        popupSystem.ObjectShown += OnPopupCovered;
        popupSystem.ObjectHidden += backdrop.OnPopupHidden;
        popupSystem.ObjectShown += backdrop.OnPopupShown;
    }

    protected override void OnStarted()
    {
        NotchAdapter.Adapt(ForegroundCanvas.elementsContainer.Rect);
        // Popups wait while goods still fly to the header.
        Managers.Get<CurrencyFeedbackManager>()?.OnAddCurrencyEnd += OnChangeDetected;
    }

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

    /// <summary>Lets a popup that waits come now, if one may.</summary>
    public void OnChangeDetected()
    {
        UIWrapper.OnChangeDetected?.Invoke();
        if (popupSystem.EvaluateToTriggerPendingPopup())
            UIWrapper.RefreshCurrentPopup();
    }

    /// <summary>A popup hides the one below it, which must not be gone at a blow.</summary>
    void OnPopupCovered(UIObject popup)
    {
        if (popupSystem.ActivePopupsCount > 1)
            afterimage.Leave(PopupFade);
    }

    void OnGameStateChanged(BaseState state) => OnChangeDetected();

    void OnPopupHidden(UIPopup popup) => OnChangeDetected();

    void OnObjectHidden(UIObject popup) => StartRoutine(LookAtFrameEnd());

    System.Collections.IEnumerator LookAtFrameEnd()
    {
        yield return Wait.EndOfFrame;
        OnChangeDetected();
    }
}
