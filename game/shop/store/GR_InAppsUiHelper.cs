/*
 * Chooses the popup for each stage of a purchase. Waiting and result messages are text ids shown
 * in one shared popup type, while goods are presented in the acquisition popup. A caller that
 * opens a waiting popup must see to it that HideUiFeedback or a result follows, since the player
 * cannot dismiss it.
 */
using Gridora.Core;
using Gridora.Ui;
using Varnu.Lobby;

namespace Gridora.Shop;

/// <summary>The popups that accompany a purchase, with gold or in the store.</summary>
public static class GR_InAppsUiHelper
{
    public static void ShowFeedback_Processing() => ShowWaitingPopup("feedback_purchase_wait");

    public static void ShowFeedback_ProcessingRestore() => ShowWaitingPopup("feedback_please_wait");

    /// <summary>It stays until <see cref="HideUiFeedback"/>.</summary>
    public static void ShowWaitingPopup([Names(NamesAttribute.Text)] string textId) =>
        UIWrapper.OpenPopup<UIGenericFeedbackPopup>(popup => popup.Setup(textId, isDismissible: false));

    public static void ShowFeedbackMessagePopup([Names(NamesAttribute.Text)] string textId) =>
        UIWrapper.OpenPopup<UIGenericFeedbackPopup>(popup => popup.Setup(textId));

    public static void ShowUiFeedback_Failed() => ShowFeedbackMessagePopup("purchase_negative");

    public static void ShowUiFeedback_Aborted() => ShowFeedbackMessagePopup("purchase_aborted");

    public static void ShowUiFeedback_TimeOut() => ShowFeedbackMessagePopup("purchase_server_timeout");

    public static void ShowUiFeedback_Pending() => ShowFeedbackMessagePopup("purchase_pending");

    public static void ShowUiFeedback_ServerError() => ShowFeedbackMessagePopup("purchase_server_error");

    public static void ShowUiFeedback_NativeRestoreSuccess() => ShowFeedbackMessagePopup("option_restore_purchase_success");

    /// <summary>
    /// The goods are null if the purchase carries none under this key, or a value of another type.
    /// </summary>
    public static void ShowUiFeedback_Success(InAppPurchase purchase) =>
        ShowUiFeedback_Success(purchase.extraParameters.TryGetParamterValue(PurchaseKeys.ProductUpdates) as WalletUpdates);

    /// <summary>
    /// Closes the waiting popup itself, because the acquisition popup is of another type. Purchases
    /// with gold rely on this, as they call it without hiding anything first.
    /// </summary>
    public static void ShowUiFeedback_Success(WalletUpdates? updates)
    {
        HideUiFeedback();
        UIAcquisitionPopup.Open(updates);
    }

    /// <summary>
    /// Closes a result message just as it closes a waiting popup, so call it before showing a
    /// result, not after.
    /// </summary>
    public static void HideUiFeedback() => UIWrapper.ClosePopup<UIGenericFeedbackPopup>();
}
