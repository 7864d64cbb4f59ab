/*
 * Works on the slot machine in two ways: an instance call posts a reset of the player's slot
 * sequence to the server, while a static call hands a made-up reply to the callback through
 * GR_CurrenciesCheats.Raise.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Engine;
using Varnu.Lobby;

namespace Gridora.DevTools;

public sealed class GR_SlottingCheats : BaseCheat
{
    public enum CheatProduct
    {
        Default,
        experience_1,
        experience_3,
        energy_1,
        progression,
        gift,
        defence,
        attack,
        hard_currency,
    }

    /// <summary>
    /// A static callback would otherwise keep its subscribers when the statics are reset.
    /// </summary>
    static GR_SlottingCheats() => Statics.OnReset(() => OnFakeShopWalletUpdate = null);

    public static Action<WalletUpdates>? OnFakeShopWalletUpdate { get; set; }

    public static void SendFakeSlotResponse(string reply) => GR_CurrenciesCheats.Raise(OnFakeShopWalletUpdate, reply);

    /// <summary>Only clears a forced outcome: always on the live server, elsewhere for the default product.</summary>
    public void ActivateCheatedCombination(CheatProduct product)
    {
        // Without a configuration this is null, which equals no address, so only Default then
        // posts the reset.
        var server = BuildConfigurationHandling.GetConfiguration(ConfigID.ServerAddressData)?.GetCurrentValue();
        if (product == CheatProduct.Default || GameAddresses.Live.Equals(server, StringComparison.OrdinalIgnoreCase))
            Post("/v1/users/$userId/slot/sequence/reset");
    }
}
