/*
 * Turns a long press into a clipboard copy. A pointer press greys the text and starts a timer
 * routine; if the timer passes the threshold, the text goes to the clipboard and a second routine
 * shows the toast. Release, exit and disabling share CancelPress, which stops the timer and
 * restores the colour. That colour and the toast are set up once in OnCreated.
 */
using System.Collections;
using System.Numerics;
using System.Text.RegularExpressions;
using Gridora.Core;
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A text that is copied to the clipboard on a long press, with a confirmation toast.</summary>
public sealed partial class CopyableRichText : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>
    /// The member order matters here and in HorizontalAnchorage: the numeric values become anchor
    /// coordinates.
    /// </summary>
    public enum VerticalAnchorage { BOTTOM, TOP }

    public enum HorizontalAnchorage { LEFT, RIGHT }

    const float ToastSeconds = 1;

    public float pressDurationThreshold = 1.5f;
    public SKColor pressedTextColor = SKColors.Gray;

    /// <summary>The parent of the toast; if null, the text's own node.</summary>
    public Node? feedbackTransformReference;
    public VerticalAnchorage feedbackVerticalAnchorage = VerticalAnchorage.TOP;
    public HorizontalAnchorage feedbackHorizontalAnchorage = HorizontalAnchorage.LEFT;

    Text? tmp;
    SKColor standardColor;
    Node? copyToast;
    Routine? pressingCO;
    Routine? feedbackCO;

    /// <summary>The text including its markup tags.</summary>
    public string Text => Label.Content;

    Text Label => tmp ??= Get<Text>()!;

    public void OnPointerDown(PointerEvent pointer)
    {
        Label.Color = pressedTextColor;
        // Another press during a running timer does not restart it.
        if (!pressingCO.IsRunning())
            pressingCO = StartRoutine(Press());
    }

    public void OnPointerUp(PointerEvent pointer) => CancelPress();

    public void OnPointerExit(PointerEvent pointer) => CancelPress();

    public void CopyToClipboard()
    {
        Input.Clipboard = Tags().Replace(Text, "").Trim();
        // Stops the earlier toast routine, which would otherwise hide the new toast too soon.
        Stop(feedbackCO);
        feedbackCO = StartRoutine(ShowToast());
    }

    protected override void OnCreated()
    {
        standardColor = Label.Color;
        // Texts ignore the pointer by default.
        Label.TakesHits = true;
        // Without the template, copyToast stays null and copying works with no toast.
        if (!DatabaseRequester.PresetRequest.TryGetPresetObject(Presets.CopiedToast, out var toast))
            return;
        copyToast = toast.Copy(feedbackTransformReference ?? Node);
        // The defaults LEFT (0) and TOP (1) give (0, 1).
        var corner = new Vector2((int)feedbackHorizontalAnchorage, (int)feedbackVerticalAnchorage);
        copyToast.Rect.Pivot = copyToast.Rect.AnchorMin = copyToast.Rect.AnchorMax = corner;
        copyToast.Rect.Position = Vector2.Zero;
        copyToast.SetActive(false);
    }

    protected override void OnDisabled()
    {
        CancelPress();
        Stop(feedbackCO);
        // The stopped routine no longer reaches its own hiding step.
        copyToast?.SetActive(false);
    }

    void CancelPress()
    {
        Stop(pressingCO);
        Label.Color = standardColor;
    }

    IEnumerator Press()
    {
        for (var pressed = 0f; pressed <= pressDurationThreshold; pressed += Time.Delta)
            yield return null;
        // The pointer may still be down here, so the colour shows that the copy is done.
        Label.Color = standardColor;
        CopyToClipboard();
    }

    IEnumerator ShowToast()
    {
        copyToast?.SetActive(true);
        yield return Wait.Seconds(ToastSeconds);
        copyToast?.SetActive(false);
    }

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tags();
}
