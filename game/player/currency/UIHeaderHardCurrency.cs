/*
 * Shows the wallet's HardCurrency in the header as plain culture-independent digits without group
 * separators, and lets other code replace the icon's sprite.
 */
using System.Globalization;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>The header's gold counter.</summary>
public sealed class UIHeaderHardCurrency : UIHeaderCounter
{
    protected override CurrencyType Currency => CurrencyType.Hard;

    public void SetSprite(Sprite sprite) => icon.Sprite = sprite;

    protected override uint AmountIn(UserWalletData wallet) => wallet.HardCurrency;

    protected override string TextOf(uint amount) => amount.ToString(CultureInfo.InvariantCulture);
}
