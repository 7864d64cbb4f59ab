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

/// <summary>A redeemed receipt.</summary>
[StoredAs("Sale")]
sealed class Sale : Record
{
    public required string PlayerId { get; init; }
}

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

    public static void Validate(Caller caller, ValidateTransactionRequest request)
    {
        var response = new ValidateTransactionResponse { TransactionId = request.TransactionId };
        var receipt = Read(caller.World, request.GooglePlayPurchase);
        if (receipt == null)
        {
            response.PurchaseFailure = Failure.InvalidReceipt;
        }
        else
        {
            response.PurchaseId = receipt.ProductId;
            if (caller.World.Records.Find<Sale>(receipt.OrderId) != null)
                response.PurchaseFailure = Failure.AlreadyExists;
            else if (caller.World.Content.Offer(receipt.ProductId.Split('.')[^1], "inapp_purchase") is not { Goods.Count: > 0 } offer)
                response.PurchaseFailure = Failure.InvalidInappId;
            else
            {
                caller.World.Records.Add(new Sale { Id = receipt.OrderId, PlayerId = caller.Player.Id });
                response.PurchaseSuccess = Wallet.Change(caller.World, caller.Player, offer.Goods);
            }
        }
        caller.Reply(new() { ValidateTransactionResponse = response });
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
