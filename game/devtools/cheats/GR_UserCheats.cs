/*
 * Passes a made-up wallet reply to the static callback through GR_CurrenciesCheats.Raise; a reset
 * of the statics clears that callback.
 */
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.DevTools;

public sealed class GR_UserCheats : BaseCheat
{
    static GR_UserCheats() => Statics.OnReset(() => OnFakeShopWalletUpdate = null);

    public static Action<WalletUpdates>? OnFakeShopWalletUpdate { get; set; }

    public static void SendFakeWalletUpdate(string reply) => GR_CurrenciesCheats.Raise(OnFakeShopWalletUpdate, reply);
}
