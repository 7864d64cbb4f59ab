using Gridora.Core;
using Gridora.Player;

namespace Gridora.Shop;

/// <summary>The energy counter inside the shop. Unlike the header's, it does not announce refills.</summary>
public sealed class UIShopEnergyCounter : UIHeaderCounter
{
    protected override CurrencyType Currency => CurrencyType.Energy;

    protected override uint AmountIn(UserWalletData wallet) => wallet.Energy;

    protected override string TextOf(uint amount) => GrammaticalUtils.ConvertToSeparatedString((decimal)amount);
}
