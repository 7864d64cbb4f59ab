/*
 * Shows a link to share and reports to the caller whether it was followed. Share fills the sheet
 * and stores the callback, Send asks the simulated contact, and OnHideStart delivers the result. A
 * failed attempt keeps the sheet open for another try.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>Stands in for the phone's share sheet. It sends the link to a simulated contact.</summary>
public sealed class UIShareSheetPopup : UIPopup
{
    public LocalizedRichText message = null!;
    public LocalizedRichText status = null!;
    public UIButtonWrapper sendButton = null!;

    string link = "";
    bool wasShared;
    Action<bool>? onDismissed;

    /// <summary>The callback runs when the sheet closes, with whether the link was sent.</summary>
    public static void Share(string link, string text, Action<bool> onDismissed) => UIWrapper.OpenPopup<UIShareSheetPopup>(sheet =>
    {
        (sheet.link, sheet.wasShared, sheet.onDismissed) = (link, false, onDismissed);
        sheet.message.Text = RichText.Plain($"{text} {link}");
        sheet.status.SetLocalizationId("share_simulated");
        sheet.sendButton.Interactable = true;
    });

    protected override void OnCreated()
    {
        base.OnCreated();
        sendButton.AddListener(Send);
    }

    protected override void OnHideStart()
    {
        // Taken out before the call, so that it runs once per Share and a callback that shares
        // again doesn't lose its new one.
        var callback = onDismissed;
        onDismissed = null;
        callback?.Invoke(wasShared);
    }

    void Send()
    {
        // Blocks a second request until the first is answered.
        sendButton.Interactable = false;
        SimulatedContacts.Follow(link, wasFollowed =>
        {
            sendButton.Interactable = true;
            // Must be set before the popup closes, because OnHideStart passes it on.
            wasShared = wasFollowed;
            if (wasFollowed)
                UIWrapper.ClosePopup<UIShareSheetPopup>();
            else
                status.SetLocalizationId("share_failed");
        });
    }
}
