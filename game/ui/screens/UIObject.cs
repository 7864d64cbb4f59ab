using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>How a screen is shown and hidden.</summary>
[Flags]
public enum DisplayMode
{
    /// <summary>Its node is switched.</summary>
    SceneObject = 1,

    /// <summary>It has a canvas of its own, with a place in the drawing order. Without the other flag only that is switched.</summary>
    Canvas = 2,
}

/// <summary>
/// Base of all screens. It stands on the root of its layout and is shown and hidden in steps: those who need to do
/// something then override one of these, or listen to the event of the same name.
/// </summary>
public abstract class UIObject : Component
{
    const DisplayMode Usual = DisplayMode.SceneObject | DisplayMode.Canvas;

    UIAnimationHandler showAnimationHandler = null!;
    UIAnimationHandler hideAnimationHandler = null!;
    bool isShown;

    /// <summary>0 means both flags.</summary>
    public DisplayMode OverrideDisplayMode;

    public Canvas? Canvas;
    public ClipPlayer? Animation;
    public Clip? ShowAnimationClip;
    public Clip? HideAnimationClip;

    public event Action<UIObject>? PreShowStart;

    public event Action<UIObject>? ShowStart;

    public event Action<UIObject>? ShowEnd;

    public event Action<UIObject>? HideStart;

    public event Action<UIObject>? HideEnd;

    public event Action<UIObject>? Update;

    public event Action<UIObject>? AfterUpdate;

    /// <summary>The place in the drawing order: higher ones lie in front.</summary>
    public int Offset { get; private set; }

    public abstract int BaseOffset { get; }

    public DisplayMode DisplayMode => OverrideDisplayMode != 0 ? OverrideDisplayMode : Usual;

    public bool IsEntering => showAnimationHandler.IsPlaying;

    public bool IsExiting => hideAnimationHandler.IsPlaying;

    public bool IsAnimating => IsEntering || IsExiting;

    public bool IsActive => SwitchesNode ? Node.ActiveSelf : Canvas is { Enabled: true };

    public bool IsActiveInHierarchy => Node.Active && IsActive;

    /// <summary>Plays the clip with which it comes; a page takes another one each time.</summary>
    protected UIAnimationHandler ShowAnimationHandler => showAnimationHandler;

    bool SwitchesNode => DisplayMode.HasFlag(DisplayMode.SceneObject);

    bool HasCanvas => DisplayMode.HasFlag(DisplayMode.Canvas);

    /// <summary>Makes a fresh copy of the layout ready, and hides it.</summary>
    public void Initialize()
    {
        Rect.Scale = Vector3.One;
        Rect.Position = Vector2.Zero;
        Node.Name = GetType().Name;
        if (HasCanvas)
        {
            Canvas ??= Node.GetOrAdd<Canvas>();
            Canvas.OwnOrder = true;
        }

        Switch(false);
        showAnimationHandler = new UIAnimationHandler(Animation, ShowAnimationClip, () =>
        {
            OnShowEnd();
            ShowEnd?.Invoke(this);
        });
        hideAnimationHandler = new UIAnimationHandler(Animation, HideAnimationClip, () =>
        {
            isShown = false;
            OnHideEnd();
            HideEnd?.Invoke(this);
            // One that hears of the end may have shown it again.
            if (!isShown)
                Switch(false);
        });
    }

    public void Show(bool animate)
    {
        isShown = true;
        OnPreShowStart();
        PreShowStart?.Invoke(this);
        Switch(true);
        ForceOffset(BaseOffset);
        OnShowStart();
        ShowStart?.Invoke(this);
        showAnimationHandler.Play(animate);
    }

    public void Hide(bool animate)
    {
        OnHideStart();
        HideStart?.Invoke(this);
        hideAnimationHandler.Play(animate);
    }

    public void ForceOffset(int offset)
    {
        Offset = offset;
        if (HasCanvas)
            Canvas?.Order = offset;
    }

    internal void OnUpdateStep()
    {
        showAnimationHandler.Update();
        hideAnimationHandler.Update();
        Update?.Invoke(this);
    }

    internal void OnAfterUpdateStep() => AfterUpdate?.Invoke(this);

    /// <summary>It is still hidden.</summary>
    protected virtual void OnPreShowStart() { }

    protected virtual void OnShowStart() { }

    protected virtual void OnShowEnd() { }

    protected virtual void OnHideStart() { }

    protected virtual void OnHideEnd() { }

    void Switch(bool on)
    {
        if (SwitchesNode)
            Node.SetActive(on);
        if (on || !SwitchesNode)
            Canvas?.Enabled = on;
    }
}
