using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Chat;

// Keeping the list above an on-screen keyboard, either by moving it or by raising its bottom edge.
public sealed partial class ChatHandler
{
    /// <summary>The point of the anchor row that rests on the list's bottom edge while the keyboard is open.</summary>
    const float AnchorPivot = 0.98f;

    /// <summary>The list's edges while the keyboard is closed.</summary>
    (Vector2 Min, Vector2 Max) restOffsets;

    /// <summary>In canvas units.</summary>
    float virtualKeyboardCurrentHeight;
    Routine? scrollerAnimation;

    static bool MovesWithKeyboard => Databases.GetSetting<UISettings>().MoveChatWithKeyboard;

    /// <summary>How far the list's bottom edge is above its resting place.</summary>
    float Lift
    {
        get => listAdapter.Rect.OffsetMin.Y - restOffsets.Min.Y;
        set
        {
            var lift = new Vector2(0, value);
            if (MovesWithKeyboard)
                listAdapter.Rect.Position += lift with { Y = value - Lift };
            else
                listAdapter.Rect.OffsetMin = restOffsets.Min + lift;
        }
    }

    /// <summary>The lift that keeps the lines clear of a keyboard. A short chat moves only if the keyboard would cover its last line.</summary>
    float LiftFor(float keyboardHeight)
    {
        var covered = keyboardHeight > 0 ? keyboardHeight - inputHandler.BottomNotchHeight : 0;
        var freeSpace = MovesWithKeyboard ? Math.Max(0, listAdapter.ViewportSize - listAdapter.ContentSize) : 0;
        return Math.Max(0, covered - freeSpace);
    }

    void OnKeyboardHeightChanged(int pixels)
    {
        SaveAnchorWhileClosed();
        virtualKeyboardCurrentHeight = pixels / Screen.ScaleFactor;
        Lift = LiftFor(virtualKeyboardCurrentHeight);
        if (MovesWithKeyboard)
            return;
        listAdapter.SetupBotGradientStatus(pixels == 0);
        StartRoutine(RestoreAnchorLater(AnchorPivot));
    }

    void FollowKeyboard(bool opening)
    {
        // Without a keyboard the animation would only stop the list from being dragged while the field has the focus.
        if (!ScreenKeyboard.IsAvailable || !IsOn)
            return;
        Stop(scrollerAnimation);
        scrollerAnimation = StartRoutine(AnimateScroller(opening));
    }

    IEnumerator AnimateScroller(bool opening)
    {
        var (height, duration) = (opening ? KeyboardMetrics.Height / Screen.ScaleFactor : 0, KeyboardMetrics.Seconds(opening, 0));
        SaveAnchorWhileClosed();
        if (opening)
            listAdapter.DragEnabled = false;
        listAdapter.SetupBotGradientStatus(!opening);
        for (var elapsed = 0f; elapsed <= duration;)
        {
            elapsed += Time.Delta;
            Lift = float.Lerp(Lift, LiftFor(height), KeyboardMetrics.Progress(elapsed, duration));
            if (!MovesWithKeyboard)
                StartRoutine(RestoreAnchorLater(opening ? AnchorPivot : 1));
            yield return null;
        }

        if (!opening)
            listAdapter.DragEnabled = true;
    }

    void SaveAnchorWhileClosed()
    {
        if (virtualKeyboardCurrentHeight == 0 && Lift == 0)
            SaveCurrentMessageIDFromBottom();
    }

    IEnumerator RestoreAnchorLater(float pivot)
    {
        yield return Wait.EndOfFrame;
        ListInit(autoScroll: false, skipGradientsReset: true);
        ScrollToMessage(lastVisualizedMessageId, 1, pivot);
    }

    IEnumerator EvaluateScrollerPositionLater()
    {
        yield return Wait.EndOfFrame;
        Lift = LiftFor(virtualKeyboardCurrentHeight);
    }
}
