/*
 * Shows the wallet's Defense as a row of pictures, of which the first Defense nodes are active.
 * Setup and AddQuantity redraw the row from the current wallet, whereas a wallet update redraws it
 * only when the number falls. A rise waits for AddQuantity.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Player;

/// <summary>The helmets in the header, one picture each. New ones fly to the empty slots.</summary>
public sealed class UIHeaderHelmets : UIModule, ICurrencyFeedbackReceiver
{
    public List<Node> helmets = [];
    public UIButtonWrapper button = null!;

    /// <summary>The tooltip that explains the helmets.</summary>
    public UIBalloonComponent balloon = null!;

    int Shown => helmets.Count(helmet => helmet.ActiveSelf);

    public override void Setup(BaseData? data) => Show(PlayerData.UserWallet);

    public void AddQuantity(uint delta, bool last, uint itemCount) => Show(PlayerData.UserWallet);

    public IReadOnlyList<Vector3> GetFeedbackReceiverPositions() => [.. helmets.Where(helmet => !helmet.ActiveSelf).Select(helmet => helmet.Rect.World)];

    protected override void OnCreated() => button.AddListener(Explain);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Managers.Get<CurrencyFeedbackManager>()?.AddReceiver(CurrencyType.Defence, this);
    }

    protected override void OnUserWalletUpdate(UserWalletData wallet)
    {
        // With two helmets shown, a wallet of 1 hides one at once, while a wallet of 3 leaves the
        // third slot empty, as a target for the flying picture.
        if (wallet.Defense < Shown)
            Show(wallet);
    }

    void Show(UserWalletData wallet)
    {
        // A Defense above the number of nodes simply activates them all.
        for (var i = 0; i < helmets.Count; i++)
            helmets[i].SetActive(i < wallet.Defense);
    }

    void Explain()
    {
        balloon.Setup("header_helmets", true, SkiaSharp.SKColors.White, 0, System.Numerics.Vector2.Zero);
        balloon.ShowBalloon(2, 1, 1);
    }
}
