using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>How a screen is shown and hidden.</summary>
[Flags]
public enum DisplayMode
{
    /// <summary>The screen's node is activated and deactivated.</summary>
    SceneObject = 1,

    /// <summary>The screen has its own canvas and sort order. Without <see cref="SceneObject"/>, only the canvas is toggled.</summary>
    Canvas = 2,
}

/// <summary>
/// Base class for all screens, attached to the root of the screen's layout. Showing and hiding go through several phases; each has a
/// virtual method to override and an event of the same name.
/// </summary>
public abstract class UIObject : Component
{
    const DisplayMode DefaultDisplayMode = DisplayMode.SceneObject | DisplayMode.Canvas;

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

    /// <summary>The sort order: higher values are drawn in front.</summary>
    public int Offset { get; private set; }

    public abstract int BaseOffset { get; }

    public DisplayMode DisplayMode => OverrideDisplayMode != 0 ? OverrideDisplayMode : DefaultDisplayMode;

    public bool IsEntering => showAnimationHandler.IsPlaying;

    public bool IsExiting => hideAnimationHandler.IsPlaying;

    public bool IsAnimating => IsEntering || IsExiting;

    public bool IsActive => SwitchesNode ? Node.ActiveSelf : Canvas is { Enabled: true };

    public bool IsActiveInHierarchy => Node.Active && IsActive;

    /// <summary>Plays the show clip. A page chooses a new clip each time it is shown.</summary>
    protected UIAnimationHandler ShowAnimationHandler => showAnimationHandler;

    bool SwitchesNode => DisplayMode.HasFlag(DisplayMode.SceneObject);

    bool HasCanvas => DisplayMode.HasFlag(DisplayMode.Canvas);

    /// <summary>Sets up a newly instantiated layout and hides it.</summary>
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
            // A hidden screen is not updated, so an interrupted entrance would never end.
            showAnimationHandler.Cancel();
            OnHideEnd();
            HideEnd?.Invoke(this);
            // A HideEnd subscriber may have shown the screen again.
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

    /// <summary>Called while the screen is still hidden.</summary>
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
