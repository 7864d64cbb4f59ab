using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>
/// Makes a node a button. A click counts only if the press began on the button, the pointer has not left it since, and no button was
/// clicked just before. The last rule keeps two fingers from opening two screens.
/// </summary>
public sealed class UIExtendedButton : Component, IPointerClick, IPointerDown, IPointerUp, IPointerExit, IPointerHover, IPointerCursor
{
    public const float deltaBetweenClicks = 0.2f;

    static readonly List<UIExtendedButton> downStateButtons = [];
    static double lastClickTime = double.NegativeInfinity;

    static UIExtendedButton() => Statics.OnReset(() =>
    {
        downStateButtons.Clear();
        lastClickTime = double.NegativeInfinity;
    });

    bool interactable = true;

    public CallList onClick = new();

    public bool Interactable
    {
        get => interactable;
        set
        {
            interactable = value;
            OnInteractableChangedEvent?.Invoke(this);
        }
    }

    /// <summary>Pressed, and the pointer has not left it since.</summary>
    public bool IsPressed { get; private set; }

    /// <summary>The mouse is over it.</summary>
    public bool IsHovered { get; private set; }

    /// <summary>The area around a popup closes it on a click, but is not presented as a button.</summary>
    public bool ShowsHand => interactable && Node.Get<UIRaycastBlocker>() is null;

    public event Action<UIExtendedButton>? OnInteractableChangedEvent;

    public event Action<UIExtendedButton>? OnStartPressEvent;

    public event Action<UIExtendedButton>? OnStartReleaseEvent;

    public event Action<UIExtendedButton>? OnResetEvent;

    public event Action<UIExtendedButton>? OnHoverEvent;

    public void OnPointerClick(PointerEvent pointer)
    {
        if (!interactable || !IsPressed || Time.ExactReal - lastClickTime <= deltaBetweenClicks)
            return;
        lastClickTime = Time.ExactReal;
        foreach (var held in downStateButtons.ToArray())
        {
            held.Release();
            OnResetEvent?.Invoke(this);
        }

        onClick.Invoke();
        ExtendedButtonEventContainer.OnButtonClick?.Invoke(Node);
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!interactable)
            return;
        IsPressed = true;
        downStateButtons.Add(this);
        OnStartPressEvent?.Invoke(this);
        ExtendedButtonEventContainer.OnButtonPress?.Invoke(Node);
    }

    public void OnPointerUp(PointerEvent pointer)
    {
        if (interactable)
            Release();
    }

    public void OnPointerExit(PointerEvent pointer)
    {
        if (!interactable)
            return;
        IsPressed = false;
        Release();
    }

    public void OnPointerHover(bool isOver)
    {
        IsHovered = isOver;
        OnHoverEvent?.Invoke(this);
    }

    protected override void OnEnabled() => OnResetEvent?.Invoke(this);

    protected override void OnDisabled()
    {
        downStateButtons.Remove(this);
        IsHovered = false;
    }

    protected override void OnPaused(bool paused)
    {
        if (!paused)
            Release();
    }

    void Release()
    {
        downStateButtons.Remove(this);
        OnStartReleaseEvent?.Invoke(this);
    }
}
