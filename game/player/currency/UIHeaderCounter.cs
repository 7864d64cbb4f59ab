using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>
/// Base class of the header's counters. A decrease is shown at once; an increase is shown when its icons arrive, with a small
/// pulse of the counter's icon.
/// </summary>
public abstract class UIHeaderCounter : UIModule, ICurrencyFeedbackReceiver
{
    const float Jump = 1.12f;
    const float JumpsPerSecond = 8;

    public Image icon = null!;
    public LocalizedRichText QuantityTxt = null!;

    /// <summary>Set for a copy inside a popup, which leaves the header's counter registered.</summary>
    public bool isInPopup;

    /// <summary>Null until the first amount is shown.</summary>
    uint? shown;

    protected abstract CurrencyType Currency { get; }

    public override void Setup(BaseData? data) => Show(AmountIn(PlayerData.UserWallet));

    /// <summary>Capped at the wallet's amount, because some may be spent while icons are still in flight.</summary>
    public void AddQuantity(uint delta, bool last, uint itemCount)
    {
        Show(Math.Min((shown ?? 0) + delta, AmountIn(PlayerData.UserWallet)));
        icon.Rect.Scale = new Vector3(Jump);
    }

    public IReadOnlyList<Vector3> GetFeedbackReceiverPositions() => [icon.Rect.World];

    protected abstract uint AmountIn(UserWalletData wallet);

    protected abstract string TextOf(uint amount);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        var feedback = Managers.Get<CurrencyFeedbackManager>();
        if (isInPopup)
            SubscribeUntilDisabled(() => feedback?.AddPopupCounter(Currency, this), () => feedback?.RemovePopupCounter(this));
        else
            feedback?.AddReceiver(Currency, this);
    }

    protected override void OnUserWalletUpdate(UserWalletData wallet)
    {
        if (shown is null || AmountIn(wallet) < shown)
            Show(AmountIn(wallet));
    }

    protected override void OnUpdate()
    {
        if (icon.Rect.Scale.X > 1)
            icon.Rect.Scale = new Vector3(Math.Max(1, icon.Rect.Scale.X - (Jump - 1) * JumpsPerSecond * Time.Delta));
    }

    protected void Show(uint amount)
    {
        shown = amount;
        QuantityTxt.Text = TextOf(amount);
    }
}
