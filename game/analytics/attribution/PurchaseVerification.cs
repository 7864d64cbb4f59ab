/*
 * Guards a single verification slot and turns the service's answer into one call on the listener.
 * VerifyPurchase fills the slot, starts the timeout and asks the service; the answer and the
 * timeout both end in Finish, which frees the slot and reports.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Platform;
using Gridora.Shop;

namespace Gridora.Analytics;

/// <summary>Has the attribution service verify one purchase at a time. No answer in time counts as a failure.</summary>
public sealed class PurchaseVerification : TimeOutListener
{
    readonly TimeOut timeout = new("adjust_verification");
    readonly AttributionService service;
    readonly PurchaseVerificationDelegate listener;
    /// <summary>
    /// Product being verified; empty means that the slot is free.
    /// </summary>
    string productIdForVerification = "";

    public PurchaseVerification(Component host, AttributionService service, float timeoutSeconds, PurchaseVerificationDelegate listener)
    {
        (this.service, this.listener) = (service, listener);
        timeout.SetComponent(host);
        timeout.SetTimeOutSeconds(timeoutSeconds);
        timeout.SetTimeOutListener(this);
    }

    /// <summary>Dropped while another verification runs.</summary>
    public void VerifyPurchase(string productId, string payload, GenericParameters extraParams)
    {
        if (productIdForVerification.Length > 0)
            return;
        // The slot and the timeout are set before the request, so that Finish finds them even if
        // the service answers within the call.
        productIdForVerification = productId;
        timeout.StartTimeOut();
        // A missing token, or one that is not a string, is sent as an empty string.
        service.VerifyPurchase(productId, extraParams.TryGetParamterValue(PurchaseKeys.Token) as string ?? "", payload, Finish);
    }

    public void OnTimeOut(string timeoutId) => Finish(VerificationState.Failed);

    void Finish(VerificationState? state)
    {
        var productId = productIdForVerification;
        // Freed before the listener is called, so the listener may start the next verification
        // from its callback.
        productIdForVerification = "";
        timeout.StopTimeOut();
        // A null or unlisted state frees the slot without a report.
        Action<string>? report = state switch
        {
            VerificationState.Passed => listener.OnVerificationStatePassed,
            VerificationState.Failed => listener.OnVerificationStateFailed,
            VerificationState.Unknown => listener.OnVerificationStateUnknown,
            VerificationState.NotVerified => listener.OnVerificationStateNotVerified,
            _ => null,
        };
        // A call that finds the slot already free has no product to report.
        if (productId.Length > 0)
            report?.Invoke(productId);
    }
}
