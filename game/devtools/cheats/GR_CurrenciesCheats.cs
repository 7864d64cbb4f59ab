/*
 * Parses the reply of a cheat request into one WalletUpdates message and passes it to a static
 * callback. Parsing is kept apart in Raise, which takes the callback and the text as parameters
 * and so needs no request.
 */
using System.Globalization;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.DevTools;

/// <summary>Turns a test server's JSON list of wallet changes into a wallet update.</summary>
public sealed class GR_CurrenciesCheats : BaseCheat
{
    /// <summary>
    /// Clears the callback on a statics reset, so that no old subscriber stays attached.
    /// </summary>
    static GR_CurrenciesCheats() => Statics.OnReset(() => OnFakeShopWalletUpdate = null);

    public static Action<WalletUpdates>? OnFakeShopWalletUpdate { get; set; }

    public override void ProcessResponse(HttpClientResponse response) => Raise(OnFakeShopWalletUpdate, response.Text);

    /// <summary>Raises nothing unless every element is complete and valid.</summary>
    internal static void Raise(Action<WalletUpdates>? callback, string reply)
    {
        if (Json.Deserialize(reply) is not List<object?> { Count: > 0 } elements)
            return;
        var wallet = new WalletUpdates();
        foreach (var element in elements)
        {
            // Gives an empty string for an element that is not an object, a missing key or a null,
            // and each check below rejects that.
            string Text(string key) => Convert.ToString((element as Dictionary<string, object?>)?.GetValueOrDefault(key), CultureInfo.InvariantCulture) ?? "";
            // A delta may be negative, but a final amount may not: -5 and 95 pass, while 5 and -1
            // discard the whole reply.
            if (Text("product_id") is not { Length: > 0 } product
                || !int.TryParse(Text("delta_amount"), CultureInfo.InvariantCulture, out var delta)
                || !ulong.TryParse(Text("final_amount"), CultureInfo.InvariantCulture, out var final))
                return;
            wallet.Updates.Add(new WalletUpdates.Types.Update { ProductId = product, DeltaAmount = delta, FinalAmount = final });
        }

        callback?.Invoke(wallet);
    }
}
