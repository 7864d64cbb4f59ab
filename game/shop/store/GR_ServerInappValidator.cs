using Gridora.Analytics;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using PurchaseFailure = Varnu.Lobby.ValidateTransactionResponse.Types.PurchaseFailure;

namespace Gridora.Shop;

/// <summary>Sends store receipts to the game server, which decides whether they are genuine and what they grant.</summary>
public sealed class GR_ServerInappValidator : Component, ValidatorImplementation
{
    /// <summary>The full product id of each unanswered request, by transaction id.</summary>
    readonly Dictionary<string, string> validatingTransactions = [];
    ValidatorListener? listener;

    public void SetValidatorListener(ValidatorListener validatorListener) => listener = validatorListener;

    /// <summary>Does nothing while disconnected: the purchase times out, and the store reports it again after the next login.</summary>
    public void ValidatePurchase(string fullProductId, string payload, GenericParameters parameters)
    {
        if (Managers.Get<IServerConnection>() is not { IsConnected: true } || GR_InApps.Instance is not { } inApps)
            return;
        var id = InAppManager.RemoveProductIdHeader(fullProductId);
        var transactionId = Network.GetMessage<ValidateTransactionMessage>()!.Send(
            parameters.Text(PurchaseKeys.Receipt), parameters.Text(PurchaseKeys.Signature),
            inApps.GetCurrencyCode(id), inApps.GetLocalizedNumericPrice(id), payload);
        validatingTransactions[transactionId] = fullProductId;
    }

    protected override void OnStarted() => Network.SubscribeUntilDisabled<ValidateTransactionMessage>(this, OnResponse);

    void OnResponse(FromServer message)
    {
        var response = message.ValidateTransactionResponse;
        validatingTransactions.Remove(response.TransactionId, out var requested);
        GR_Analytics.Instance?.OnInAppPurchaseEvent(response.InappPurchaseEventId);
        // A receipt that exists already was redeemed by a request whose reply got lost. The goods are in the wallet.
        var result = new PurchaseValidationResult(
            response.PurchaseId.Length > 0 ? response.PurchaseId : requested ?? "",
            response.PurchaseSuccess is not null || response.PurchaseFailure == PurchaseFailure.AlreadyExists);
        if (response.PurchaseSuccess is not null)
            result.ExtraParams.AddParameter(PurchaseKeys.ProductUpdates, response.PurchaseSuccess);
        result.ExtraParams.AddParameter(PurchaseKeys.TransactionId, response.TransactionId);
        result.ExtraParams.AddParameter(PurchaseKeys.IsTrackable, result.Success);
        listener?.Listener_OnValidationResult(result);
    }
}
