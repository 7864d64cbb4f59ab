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
    readonly Action<string, VerificationState> listener;
    string productIdForVerification = "";

    public PurchaseVerification(Component host, AttributionService service, float timeoutSeconds, Action<string, VerificationState> listener)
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
        productIdForVerification = productId;
        timeout.StartTimeOut();
        service.VerifyPurchase(productId, extraParams.TryGetParamterValue(PurchaseKeys.Token) as string ?? "", payload, Finish);
    }

    public void OnTimeOut(string timeoutId) => Finish(VerificationState.Failed);

    void Finish(VerificationState? state)
    {
        var productId = productIdForVerification;
        productIdForVerification = "";
        timeout.StopTimeOut();
        if (productId.Length > 0 && state is { } verdict)
            listener(productId, verdict);
    }
}
