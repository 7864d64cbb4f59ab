/*
 * Moves the chat's input bar with the on-screen keyboard and turns button presses or the field's
 * Done into send events. When editing begins or ends, OnEdit starts Animate, which heads for the
 * height and duration that KeyboardMetrics remembers. When the real height arrives,
 * OnKeyboardHeightChanged stops that animation, puts the bar in its final place and stores new
 * measurements, timed from the moments OnEdit noted. Both paths move the bar through MoveAbove.
 */
using System.Collections;
using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>The bar under the chat: a text field and two send buttons. It stays above an on-screen keyboard, and measures it.</summary>
public sealed class UIChatInputHandler : Component
{
    const float DefaultKeyboardSeconds = 0.5f;

    public UIButtonWrapper sendMessageButton = null!;

    /// <summary>Sends a captain's line. The club page shows it to captains only.</summary>
    public UIButtonWrapper broadcastMessageButton = null!;
    public InputField inputField = null!;
    public LocalizedRichText placeholder = null!;
    public Node focusOutline = null!;
    public Node pageRect = null!;
    public Node root = null!;
    public Node inputFieldRect = null!;
    public Vector2 inputFieldBaseMinAnchor;
    public Vector2 inputFieldBaseMaxAnchor;

    /// <summary>
    /// Negative means not read yet. BottomNotchHeight then reads the margin once and keeps it, or
    /// keeps 0 if there is no NotchManager.
    /// </summary>
    float bottomNotchHeight = -1;
    int keyboardHeight;
    Routine? animation;
    DateTime lastInputBegin;
    DateTime lastInputEnd;

    /// <summary>Raised while the text is still in the field, like <see cref="OnBroadcastButtonClick"/>.</summary>
    public event Action? OnSendMessageButtonClick;

    public event Action? OnBroadcastButtonClick;

    /// <summary>While this returns false, the buttons do nothing and the text stays in the field.</summary>
    public Func<bool>? CanSend { get; set; }

    public InputField CustomInputField => inputField;

    public float CustomInputFieldHeight => inputFieldRect.Rect.Height;

    public bool KeyboardIsOpen => keyboardHeight > 0;

    public float BottomNotchHeight => bottomNotchHeight < 0 ? bottomNotchHeight = NotchManager.Instance?.BottomMargin ?? 0 : bottomNotchHeight;

    public void ClearField() => inputField.Text = "";

    protected override void OnCreated()
    {
        inputField.KeepsFocusOnDone = !ScreenKeyboard.IsAvailable;
        inputField.EditBegun.Add(() => OnEdit(begins: true));
        inputField.EditEnded.Add(() => OnEdit(begins: false));
        inputField.Changed.Add(text => placeholder.Node.SetActive(text.Length == 0));
        inputField.Done.Add(() => Submit(OnSendMessageButtonClick));
        sendMessageButton.AddListener(() => Submit(OnSendMessageButtonClick));
        broadcastMessageButton.AddListener(() => Submit(OnBroadcastButtonClick));
        foreach (var button in new[] { sendMessageButton, broadcastMessageButton })
            button.Button.OnStartPressEvent += _ => KeepFocus();
    }

    protected override void OnEnabled() => ScreenKeyboard.HeightChanged += OnKeyboardHeightChanged;

    protected override void OnDisabled() => ScreenKeyboard.HeightChanged -= OnKeyboardHeightChanged;

    void KeepFocus()
    {
        if (inputField.KeepsFocusOnDone)
            inputField.Edit();
    }

    void Submit(Action? send)
    {
        // A CanSend that is not set counts as permission, since null == false is false.
        if (string.IsNullOrWhiteSpace(inputField.Text) || CanSend?.Invoke() == false)
            return;
        send?.Invoke();
        ClearField();
    }

    void OnEdit(bool begins)
    {
        focusOutline.SetActive(begins);
        if (!ScreenKeyboard.IsAvailable || !IsOn)
            return;
        Stop(animation);
        lastInputBegin = WallClock.UtcNow;
        if (!begins)
            lastInputEnd = lastInputBegin;
        animation = StartRoutine(Animate(begins));
    }

    void OnKeyboardHeightChanged(int height)
    {
        if (height == 0)
            KeyboardMetrics.SaveTime(opening: false, WallClock.UtcNow - lastInputEnd);
        else if (!KeyboardIsOpen)
        {
            // Only the step from closed to open is measured: a keyboard that grows from 800 to 900
            // pixels while open moves the bar but leaves the stored height at 800.
            KeyboardMetrics.SaveTime(opening: true, WallClock.UtcNow - lastInputBegin);
            KeyboardMetrics.Height = height;
        }

        // Assigned after the check above, which needs the previous height to tell opening from
        // resizing.
        keyboardHeight = height;
        Stop(animation);
        MoveAbove(height, 1);
        inputFieldRect.Rect.Position = Vector2.Zero;
    }

    IEnumerator Animate(bool opening)
    {
        var (height, duration) = (opening ? KeyboardMetrics.Height : 0, KeyboardMetrics.Seconds(opening, DefaultKeyboardSeconds));
        // Progress gives 1 once elapsed reaches the duration, so the last pass lands on the
        // target: with 0.5 s and frames of 0.2 s the fractions are 0.4, 0.8 and 1.
        for (var elapsed = 0f; elapsed <= duration;)
        {
            elapsed += Time.Delta;
            MoveAbove(height, KeyboardMetrics.Progress(elapsed, duration));
            yield return null;
        }

        inputFieldRect.Rect.Position = Vector2.Zero;
    }

    /// <summary>Moves the anchors a fraction of the way to the top edge of a keyboard that is so many pixels high.</summary>
    void MoveAbove(int pixels, float fraction)
    {
        // For 900 pixels at scale 3 and a notch of 30, area is 270. With a page 1000 high and a
        // root 900 high, the anchors' Y becomes (270 - 100) / 1000 = 0.17. Zero pixels lead back
        // to the base anchors.
        var area = pixels > 0 ? pixels / Screen.ScaleFactor - BottomNotchHeight : 0;
        var (min, max) = (inputFieldBaseMinAnchor, inputFieldBaseMaxAnchor);
        if (area != 0)
            min.Y = max.Y = (area - (pageRect.Rect.Height - root.Rect.Height)) / pageRect.Rect.Height;
        // Each step starts from the present anchors, so fractions compound: 0.25 and then 0.5
        // cover 0.625 of the way. A fraction of 1 lands exactly on the target from anywhere.
        var rect = inputFieldRect.Rect;
        (rect.AnchorMin, rect.AnchorMax) = (Vector2.Lerp(rect.AnchorMin, min, fraction), Vector2.Lerp(rect.AnchorMax, max, fraction));
    }
}
