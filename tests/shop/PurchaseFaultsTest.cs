using Gridora.Home;
using Gridora.Platform;
using Gridora.Server;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Ui;
using static Gridora.Tests.Shop.ShopSession;

namespace Gridora.Tests.Shop;

/// <summary>Purchases that do not simply succeed. The player starts with 20 gold, and "gold_small" adds 40.</summary>
[Collection("host")]
public sealed class PurchaseFaultsTest : IDisposable
{
    readonly GameHost game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_refused_or_unanswered_purchase_says_so_and_changes_nothing()
    {
        game.Click("UIHeader/energy/More");
        foreach (var (fault, message) in new[] { ("Refuse", "purchase_negative"), ("Ignore", "purchase_server_timeout") })
        {
            game.Switchboard("purchase?next=" + fault);
            game.Click("energy_small/Buy");
            ExpectMessage(game, message, 6);
        }

        game.Switchboard("purchase?next=Refuse");
        Approve();
        ExpectMessage(game, "purchase_server_error");
        ExpectGold(game, 20);
    }

    [Theory]
    [InlineData("Ignore", true)]
    [InlineData("LoseReply", false)]
    public void Closing_the_game_during_validation_delivers_the_goods_once(string fault, bool isStillOwed)
    {
        game.Switchboard("purchase?next=" + fault);
        Approve();
        game.RestartGame();
        if (isStillOwed)
            Collect(game, "+40", 30);
        game.WaitFor<UIMainPage>();
        game.Pass(6);
        Assert.Null(UIWrapper.CurrentPopup);
        ExpectGold(game, 60);

        // The purchase has been consumed, so the product is for sale again.
        Approve();
        Collect(game, "+40");
        ExpectGold(game, 100);
    }

    [Fact]
    public void A_payment_made_while_the_server_is_down_is_delivered_when_it_is_back()
    {
        GR_InApps.Instance!.PurchaseProduct("gold_small");
        var dialog = game.WaitFor<UIStoreDialogPopup>();
        game.StopServer();
        dialog.approve.OnClickInvoke();
        game.Pass(1);
        game.StartServer();
        Collect(game, "+40", 60);
        ExpectGold(game, 60);
    }

    [Fact]
    public void A_validation_that_arrives_after_the_timeout_is_credited_once()
    {
        var completed = new List<string>();
        GR_InApps.Instance!.OnPurchaseCompleted += (purchase, row) => completed.Add($"{row.ID} {purchase.result}");
        game.Switchboard("purchase?next=Ignore");
        Approve();
        GR_InApps.Instance.PurchaseProduct("gold_large");
        Assert.IsNotType<UIStoreDialogPopup>(UIWrapper.CurrentPopup);
        ExpectMessage(game, "purchase_server_timeout", 31);

        game.OnServer(world => world.Send(game.PlayerId, new()
        {
            ValidateTransactionResponse = new()
            {
                PurchaseId = GR_InApps.Instance.ProductIdHeader + "gold_small",
                PurchaseSuccess = Wallet.Change(world, world.Records.Get<Gridora.Server.Player>(game.PlayerId), (Products.Gold, 40)),
            },
        }));
        Collect(game, "+40");
        ExpectGold(game, 60);
        Assert.Equal(["gold_small Restored"], completed);
    }

    void Approve()
    {
        GR_InApps.Instance!.PurchaseProduct("gold_small");
        game.Click("store_approve");
    }
}
