/*
 * Shows a yes or no question and runs the callback that belongs to the answer. SetupAndShow fills
 * the popup and, if asked to, attaches GR_RateIt as listener, which then hears of the popup's
 * appearing and hiding.
 */
using Gridora.Config;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>Asks whether the player wants to rate the game. Closing it counts as no.</summary>
public sealed class UIRateItPopup : UIPopup
{
    public LocalizedRichText description = null!;
    public UIButtonWrapper yesButton = null!;
    public UIButtonWrapper noButton = null!;

    Action? onYes;
    Action? onNo;
    RateManagerDeleagate? listener;

    /// <summary>The texts are already localized. With <paramref name="notify"/>, <see cref="GR_RateIt"/> counts it as a prompt.</summary>
    public static void SetupAndShow(string text, string yes, string no, Action? onYes, Action? onNo, bool notify) => UIWrapper.OpenPopup<UIRateItPopup>(popup =>
    {
        popup.description.Text = text;
        popup.yesButton.SetText(yes, localize: false);
        popup.noButton.SetText(no, localize: false);
        (popup.onYes, popup.onNo, popup.listener) = (onYes, onNo, notify ? GR_RateIt.Instance : null);
        // Both calls run during setup, so the prompt is counted before the player answers.
        popup.listener?.PopupWillAppearBehaviour();
        popup.listener?.PopupDidAppearBehaviour();
    });

    public override void OnCloseButton() => Answer(onNo);

    protected override void OnCreated()
    {
        base.OnCreated();
        // The lambda reads onYes at the tap, so it runs the callback of the latest setup.
        yesButton.AddListener(() => Answer(onYes));
        noButton.AddListener(OnCloseButton);
    }

    protected override void OnHideStart() => listener?.PopupWillDisappearBehaviour();

    protected override void OnHideEnd() => listener?.PopupDidDisappearBehaviour();

    /// <summary>
    /// Taps during an animation are ignored. The callback runs before the popup starts to close.
    /// </summary>
    void Answer(Action? callback)
    {
        if (IsAnimating)
            return;
        callback?.Invoke();
        UIWrapper.ClosePopup(this);
    }
}
