using Gridora.Core;
using Gridora.Shop;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>The header's energy counter, with the limit of the automatic refill.</summary>
public sealed class UIHeaderEnergy : UIHeaderCounter
{
    protected override CurrencyType Currency => CurrencyType.Energy;

    public void SetEnergy(UserWalletData wallet) => Show(wallet.Energy);

    protected override uint AmountIn(UserWalletData wallet) => wallet.Energy;

    /// <summary>The limit fits only beside two digits.</summary>
    protected override string TextOf(uint amount) => GrammaticalUtils.ConvertToSeparatedString(amount)
        + (amount < 100 ? $"<size=33>/{EnergyRefill.Max}</size>" : "");

    protected override void OnEnabled()
    {
        base.OnEnabled();
        GR_PlayerData.OnFreeEnergyTimeUpdated += OnRefilled;
        UIWrapper.OnPageShown += OnPageShown;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        GR_PlayerData.OnFreeEnergyTimeUpdated -= OnRefilled;
        UIWrapper.OnPageShown -= OnPageShown;
    }

    /// <summary>Some inbox entries have credited energy without an animation.</summary>
    void OnPageShown(UIPage page)
    {
        if (page.MacroState is NotificationsState)
            SetEnergy(PlayerData.UserWallet);
    }

    void OnRefilled(EnergyRefillData refill)
    {
        // The shop's energy tab animates the refill itself.
        if (!UIShopPopup.IsShowingEnergy)
            Managers.Get<CurrencyFeedbackManager>()?.AddCurrency(refill.DeltaAmount, Currency, Rect.World, CurrencyFeedbackType.Instant);
    }
}
