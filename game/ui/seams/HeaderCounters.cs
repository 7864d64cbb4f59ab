/*
 * Shows the player's energy, gold and helmets in the header. In each module, Setup ignores its
 * argument and passes the current PlayerData.UserWallet to OnUserWalletUpdate. All drawing
 * therefore stays in that one override, whether it starts from Setup or from a wallet update.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>The energy in the header.</summary>
public sealed class UIHeaderEnergy : UIModule
{
    public Image EnergyIcon = null!;
    public LocalizedRichText QuantityTxt = null!;
    public UIButtonWrapper more = null!;

    public override void Setup(BaseData? data) => OnUserWalletUpdate(PlayerData.UserWallet);

    protected override void OnUserWalletUpdate(UserWalletData wallet) =>
        QuantityTxt.Text = wallet.Energy.ToString("N0", CultureInfo.CurrentCulture);
}

/// <summary>The gold in the header.</summary>
public sealed class UIHeaderHardCurrency : UIModule
{
    public Image HardCurrencyIcon = null!;
    public LocalizedRichText QuantityTxt = null!;
    public UIButtonWrapper more = null!;

    public override void Setup(BaseData? data) => OnUserWalletUpdate(PlayerData.UserWallet);

    protected override void OnUserWalletUpdate(UserWalletData wallet) =>
        QuantityTxt.Text = wallet.HardCurrency.ToString("N0", CultureInfo.CurrentCulture);
}

/// <summary>The helmets in the header, one picture each.</summary>
public sealed class UIHeaderHelmets : UIModule
{
    public List<Node> helmets = [];

    public override void Setup(BaseData? data) => OnUserWalletUpdate(PlayerData.UserWallet);

    protected override void OnUserWalletUpdate(UserWalletData wallet)
    {
        // Lights the first Defense pictures and turns the others off: with three pictures, a
        // Defense of 2 leaves the last one dark. A Defense above the number of pictures lights
        // them all.
        for (var i = 0; i < helmets.Count; i++)
            helmets[i].SetActive(i < wallet.Defense);
    }
}
