using Gridora.Config;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>Shows a single message.</summary>
public sealed class UIGenericFeedbackPopup : UIPopup
{
    public LocalizedRichText tfFeedbackMessage = null!;

    bool isDismissablePopup = true;
    Action? callback;

    /// <summary>The callback runs when the player closes the popup. A non-dismissible popup must be closed by code.</summary>
    public void Setup([Names(NamesAttribute.Text)] string message, bool isDismissible = true, Action? closed = null)
    {
        isDismissablePopup = isDismissible;
        callback = closed;
        tfFeedbackMessage.SetLocalizationId(message);
        closeButton?.Node.SetActive(isDismissible);
        panelButton?.Enabled = isDismissible;
    }

    public override void OnCloseButton()
    {
        if (!isDismissablePopup)
            return;
        UIWrapper.PopPopup();
        callback?.Invoke();
    }
}
