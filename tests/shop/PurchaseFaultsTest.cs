/*
 * Drives purchases through a hosted game while the server refuses, ignores or loses replies, or
 * the game is closed, killed or cut off. A test sets the next fault through the switchboard,
 * starts a purchase, then checks messages and balances with the helpers of ShopSession. The fault
 * has to be set before the request reaches the server. Each test owns one GameHost and disposes of
 * it, and gold is compared on the server, in the client's wallet and in the header.
 */
using Gridora.Home;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Server;
using Gridora.Shop;
using Gridora.Tests.Login;
using Gridora.Tests.Session;
using Gridora.Ui;
using Varnu.Lobby;
using static Gridora.Tests.Shop.ShopSession;
using PurchaseFailure = Varnu.Lobby.ValidateTransactionResponse.Types.PurchaseFailure;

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
        // Spending gold on energy gives up within 6 seconds, whereas the store purchases below are
        // given 31.
        foreach (var (fault, message) in new[] { ("Refuse", "purchase_negative"), ("Ignore", "purchase_server_timeout") })
        {
            game.Switchboard("purchase?next=" + fault);
            game.Click("energy_small/Buy");
            ExpectMessage(game, message, 6);
        }

        game.Switchboard("purchase?next=Refuse");
        Approve();
        ExpectMessage(game, "purchase_server_error");

        game.Switchboard("purchase?next=Ignore");
        Approve();
        ExpectMessage(game, "purchase_server_timeout", 31);
        // The verdict comes after the timeout message was dismissed. It must still be reported,
        // and the gold stays at 20.
        AnswerValidation(new() { PurchaseFailure = PurchaseFailure.InternalError });
        ExpectMessage(game, "purchase_server_error");
        ExpectGold(game, 20);
    }

    [Fact]
    public void The_shop_counts_goods_whose_reply_was_lost()
    {
        game.Click("UIHeader/energy/More");
        game.Switchboard("purchase?next=LoseReply");
        game.Click("energy_small/Buy");
        game.DropConnection();
        ExpectMessage(game, "purchase_server_timeout", 6);
        // The server had already booked the purchase, so after the reconnect the counters show 50
        // + 50 energy and 20 - 10 gold, despite the timeout message.
        Assert.Equal(("100", "10"), (game.Text("energy counter"), game.Text("gold counter")));
    }

    [Fact]
    public void The_next_purchase_brings_goods_whose_reply_was_lost_on_a_working_connection()
    {
        game.Click("UIHeader/energy/More");
        // The connection stays up here, so nothing prompts the client to fetch its balance again,
        // and its counters stay out of date after both rounds.
        foreach (var _ in new[] { "first", "second" })
        {
            game.Switchboard("purchase?next=LoseReply");
            game.Click("energy_small/Buy");
            ExpectMessage(game, "purchase_server_timeout", 6);
        }
        // The game still believes that it has the gold that both have cost.
        game.Click("energy_small/Buy");
        ExpectMessage(game, "purchase_negative");
        // The refusal brings the true balance: 50 + 2 * 50 energy and 20 - 2 * 10 gold.
        game.PassUntil(() => (game.Text("energy counter"), game.Text("gold counter")) == ("150", "0"), 5);

        // Too little gold leads to the gold tab.
        game.Click("energy_small/Buy");
        game.Switchboard("purchase?next=LoseReply");
        game.Click("gold_small/Buy");
        game.Click("store_approve");
        ExpectMessage(game, "purchase_server_timeout", 31);
        // The store still holds the unconsumed purchase, so this click restores it without another
        // store dialog. Gold goes from 0 to 40, not to 80.
        game.Click("gold_small/Buy");
        ExpectMessage(game, "option_restore_purchase_success");
        game.PassUntil(() => game.Text("gold counter") == "40", 5);
        game.Click("UIShopPopup/Close");
        ExpectGold(game, 40);
    }

    [Theory]
    [InlineData("Ignore", true)]
    [InlineData("LoseReply", false)]
    public void Closing_the_game_during_validation_delivers_the_goods_once(string fault, bool isStillOwed)
    {
        game.Switchboard("purchase?next=" + fault);
        Approve();
        // The request must reach the server first, or the fault would hit the validation after the restart.
        game.Pass(1);
        game.RestartGame();
        // With "Ignore" the server never credited the purchase, so the restarted game validates it
        // again and shows the goods. With "LoseReply" the credit was already booked, and no popup
        // may appear.
        if (isStillOwed)
            Collect(game, "+40", 30);
        game.WaitFor<UIMainPage>();
        // Leaves time for a second, wrong delivery to show itself before the balance of 20 + 40 is
        // checked.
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
        // The server goes down while the store dialog is open, so the payment succeeds but its
        // validation cannot be answered until the server is back.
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
        // The first purchase is still being validated, so this one must not open a store dialog.
        // The list of completed purchases later confirms that it left no trace.
        GR_InApps.Instance.PurchaseProduct("gold_large");
        Assert.IsNotType<UIStoreDialogPopup>(UIWrapper.CurrentPopup);
        ExpectMessage(game, "purchase_server_timeout", 31);

        // Wallet.Change credits the 40 gold on the server, and its result becomes the success
        // reply, so balance and message agree.
        AnswerValidation(new()
        {
            PurchaseSuccess = game.OnServer(world => Wallet.Change(world, world.Records.Get<Gridora.Server.Player>(game.PlayerId), (Products.Gold, 40))),
        });
        Collect(game, "+40");
        ExpectGold(game, 60);
        // A late success is reported as "Restored", and just once.
        Assert.Equal(["gold_small Restored"], completed);
    }

    [Fact]
    public void Killing_the_game_at_any_stage_of_a_purchase_delivers_the_goods_once()
    {
        // Expected gold carries over from round to round, because all four kills hit the same
        // player: 60, 100, 140, 180.
        var (player, gold) = (game.PlayerId, 20u);
        // Before the receipt, before the server has seen it, before its reply, and before the goods are collected.
        foreach (var (fault, seconds) in new[] { ("None", 0), ("Ignore", 1), ("LoseReply", 1), ("None", 1) })
        {
            game.Switchboard("purchase?next=" + fault);
            GR_InApps.Instance!.PurchaseProduct("gold_small");
            game.WaitFor<UIStoreDialogPopup>().approve.OnClickInvoke();
            // Together with the fault, the delay picks the stage: 0 seconds kills the game right
            // after approval, 1 second lets the request reach the server.
            game.Pass(seconds);
            game.KillGame();
            game.WaitFor<UIMainPage>();
            game.Pass(1);
            // Goods may be waiting in a popup that nobody confirms. The balance has to be right
            // without that click.
            UIWrapper.CloseAllPopups();
            Assert.Equal(player, game.PlayerId);
            // The addition happens before the call, so the first round already expects 60.
            ExpectGold(game, gold += 40);
        }
    }

    [Fact]
    public void Only_the_time_after_the_players_decision_counts_for_the_timeout()
    {
        game.Switchboard("purchase?next=Ignore");
        GR_InApps.Instance!.PurchaseProduct("gold_small");
        var dialog = game.WaitFor<UIStoreDialogPopup>();
        // 45 seconds is longer than the whole timeout, so a clock that started with the dialog
        // would have closed it by now.
        game.Pass(45);
        Assert.Same(dialog, UIWrapper.CurrentPopup);
        game.Click("store_approve");
        // 25 seconds after the decision the wait message still stands. The timeout follows within
        // 6 more, at 31 at the latest.
        game.Pass(25);
        Assert.Equal("feedback_purchase_wait", (UIWrapper.CurrentPopup as UIGenericFeedbackPopup)?.tfFeedbackMessage.localizationId);
        ExpectMessage(game, "purchase_server_timeout", 6);
    }

    [Fact]
    public void Two_payments_that_arrive_together_both_reach_the_header()
    {
        foreach (var product in new[] { "gold_small", "gold_medium" })
        {
            GR_InApps.Instance!.PurchaseProduct(product);
            game.Click("store_pending");
            ExpectMessage(game, "purchase_pending");
        }

        // Both payments fall due in one jump, so the popup shows them as one sum, 40 + 110 = 150.
        game.Skip(TimeSpan.FromSeconds(BillingService.PendingSeconds));
        game.Pass(2);
        Collect(game, "+150");
        ExpectGold(game, 170);
    }

    [Fact]
    public void A_pending_payment_arrives_although_the_clock_was_set_back()
    {
        GR_InApps.Instance!.PurchaseProduct("gold_small");
        game.Click("store_pending");
        ExpectMessage(game, "purchase_pending");
        // The negative span restarts the game with its clock one day back, so the due time of the
        // payment seems far away.
        game.RestartGame(after: TimeSpan.FromDays(-1));
        game.WaitFor<UIMainPage>();
        Collect(game, "+40");
        ExpectGold(game, 60);
    }

    [Fact]
    public void A_gift_that_arrives_together_with_a_purchase_is_kept()
    {
        // Purchase and gift both happen inside the callback, so their replies reach the client
        // together. The wallet from one must not overwrite the other: 20 + 40 + 5 = 65.
        game.BeforeReplies(() =>
        {
            Approve();
            game.Pass(1);
            game.Switchboard($"give?player={game.PlayerId}&product=hard_currency&amount=5");
        });
        Collect(game, "+40");
        ExpectGold(game, 65);
    }

    [Fact]
    public void A_pending_payment_waits_for_its_buyer()
    {
        AccountsSession.SignInSocial(game);
        GR_InApps.Instance!.PurchaseProduct("gold_small");
        game.Click("store_pending");
        ExpectMessage(game, "purchase_pending");

        AccountsSession.ClickSetting(game, "options_logout");
        game.SignIn();
        // The payment falls due while another player is signed in, whose gold must stay at 20.
        game.Skip(TimeSpan.FromSeconds(BillingService.PendingSeconds));
        game.Pass(6);
        ExpectGold(game, 20);
        // Somebody else's order does not keep this player from buying the product.
        Approve();
        Collect(game, "+40");
        ExpectGold(game, 60);

        AccountsSession.ClickSetting(game, "options_loginfacebook");
        game.Click("Alex Rivers/menu_select");
        game.Click("account_switch_yes");
        game.WaitFor<UIAccountRestorationPopup>();
        game.Click("menu_ok");
        // Back in the buyer's account, the waiting payment is delivered there: 20 + 40 = 60.
        Collect(game, "+40");
        ExpectGold(game, 60);
    }

    [Fact]
    public void Restoring_all_purchases_delivers_one_whose_validation_was_lost()
    {
        game.Switchboard("purchase?next=Ignore");
        Approve();
        ExpectMessage(game, "purchase_server_timeout", 31);
        GR_InApps.Instance!.RequestRestoreAllPurchases();
        Collect(game, "+40");
        ExpectGold(game, 60);
        // Outlasts the validation timeout, so a timer left running by the restore would show its
        // message here.
        game.Pass(31);
        Assert.Null(UIWrapper.CurrentPopup);

        // With nothing left to deliver, a restore still reports success and adds no gold.
        GR_InApps.Instance.RequestRestoreAllPurchases();
        ExpectMessage(game, "option_restore_purchase_success");
        ExpectGold(game, 60);
    }

    [Fact]
    public void A_double_click_on_the_free_gold_counts_once()
    {
        game.Click("UIHeader/gold/More");
        var collect = game.WaitFor<UIShopPopup>().goldFreeProduct.collectButton;
        // Both invocations run with no time between them, before any reply could disable the
        // button. The free gold is 1, so 22 would mean a double credit.
        collect.OnClickInvoke();
        collect.OnClickInvoke();
        game.Pass(4);
        Assert.Equal("21", game.Text("gold counter"));
        ExpectGold(game, 21);
    }

    /// <summary>
    /// Starts the purchase without the shop and returns right after the approval, before validation
    /// has ended. Callers set the fault first and wait for the outcome themselves.
    /// </summary>
    void Approve()
    {
        GR_InApps.Instance!.PurchaseProduct("gold_small");
        game.Click("store_approve");
    }

    /// <summary>Sends the server's verdict on "gold_small".</summary>
    void AnswerValidation(ValidateTransactionResponse response)
    {
        // The client matches a verdict by the full product id, so the header is put in front.
        // Callers fill in only the outcome.
        response.PurchaseId = GR_InApps.Instance!.ProductIdHeader + "gold_small";
        game.OnServer(world => world.Send(game.PlayerId, new() { ValidateTransactionResponse = response }));
    }
}
