using System.Security.Cryptography;
using System.Text.Json;
using Varnu.Lobby;
using Failure = Varnu.Lobby.ValidateTransactionResponse.Types.PurchaseFailure;

namespace Gridora.Server;

/// <summary>The key that signs receipts. It is generated per world and never leaves the server.</summary>
[StoredAs("StoreKey")]
sealed class StoreKey : Record
{
    public const string Only = "store";

    public byte[] Secret { get; init; } = [];
}

/// <summary>A redeemed receipt. It names no player, because it must outlive a deleted account.</summary>
[StoredAs("Sale")]
sealed class Sale : Record;

/// <summary>
/// Real-money purchases. The app store is simulated: the player "pays", the client gets a signed
/// receipt from this server and submits it like a real one. Each receipt can be redeemed once.
/// </summary>
static class Store
{
    /// <summary>In the app store's format, where a product id is prefixed with the app's id.</summary>
    sealed record Receipt(string OrderId, string ProductId, long PurchaseTime);

    sealed record Signed(string Data, string Signature);

    /// <summary>The receipt and its signature, as JSON.</summary>
    public static string Sell(World world, string product)
    {
        var receipt = new Receipt(world.Random.NextId(), product, world.Now.ToUnixTimeMilliseconds());
        var data = JsonSerializer.Serialize(receipt, JsonSerializerOptions.Web);
        return JsonSerializer.Serialize(new Signed(data, Convert.ToBase64String(Sign(world, data))), JsonSerializerOptions.Web);
    }

    /// <summary>The sale and its goods are committed together, so a crash grants either both or neither.</summary>
    public static ValidateTransactionResponse Redeem(World world, Player player, ValidateTransactionRequest request)
    {
        if (Read(world, request.GooglePlayPurchase) is not { } receipt)
            return new() { TransactionId = request.TransactionId, PurchaseFailure = Failure.InvalidReceipt };

        var response = new ValidateTransactionResponse { TransactionId = request.TransactionId, PurchaseId = receipt.ProductId };
        response.InappPurchaseEventId = PurchaseEventIds.Next(world);
        var catalogueId = receipt.ProductId.Split('.')[^1];
        if (world.Records.Find<Sale>(receipt.OrderId) != null)
            response.PurchaseFailure = Failure.AlreadyExists;
        else if (world.Content.Offer(catalogueId, "inapp_purchase") is not { GrantsAnything: true } offer)
            response.PurchaseFailure = Failure.InvalidInappId;
        else
        {
            world.Records.Add(new Sale { Id = receipt.OrderId });
            world.StateOf<PayerState>(player).HasPaid = true;
            response.PurchaseSuccess = Wallet.Change(world, player, offer.Goods);
            world.Raise(new StorePurchaseMade(player, catalogueId, offer.ProductType));
        }
        return response;
    }

    static Receipt? Read(World world, ValidateTransactionRequest.Types.GooglePlayPurchaseReceipt? shown)
    {
        var signature = new byte[HMACSHA256.HashSizeInBytes];
        return shown != null
            && Convert.TryFromBase64String(shown.Signature, signature, out _)
            && CryptographicOperations.FixedTimeEquals(signature, Sign(world, shown.ReceiptData))
                ? JsonSerializer.Deserialize<Receipt>(shown.ReceiptData, JsonSerializerOptions.Web)
                : null;
    }

    static byte[] Sign(World world, string data)
    {
        var key = world.Records.Find<StoreKey>(StoreKey.Only)
            ?? world.Records.Add(new StoreKey { Id = StoreKey.Only, Secret = RandomNumberGenerator.GetBytes(32) });
        return HMACSHA256.HashData(key.Secret, System.Text.Encoding.UTF8.GetBytes(data));
    }
}
