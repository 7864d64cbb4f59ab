using Gridora.Config;
using Gridora.Core;

namespace Gridora.Ui;

/// <summary>Tells the player one thing.</summary>
public sealed class UIGenericFeedbackPopup : UIPopup
{
    public LocalizedRichText tfFeedbackMessage = null!;

    bool isDismissablePopup = true;
    Action? callback;

    /// <summary>The callback is called when the player has closed it. One that can't be closed waits for the code to do so.</summary>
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
