/*
 * Checks how a player's goods change on the server through purchases with gold, store receipts,
 * free gold, energy refills and level-ups. Each test builds its own world, some after writing a
 * sheets.json for it, and logs a client in. It then either sends requests through that client or
 * changes the wallet directly on the world. Describe flattens the resulting updates into text such
 * as energy+30=80, so that one string shows product, change and new balance. The expected numbers
 * rest on a new player holding 50 energy, 20 hard_currency and 2 defence.
 */
using System.Text.Json.Nodes;
using Gridora.Server;
using Varnu.Lobby;
using Kind = Gridora.FromServer.MsgOneofCase;
using Member = Gridora.Server.Player;

namespace Gridora.Tests.Server;

public class WalletTests
{
    /// <summary>
    /// Numbers appear bare, as text and wrapped in _value, and the tests need all these forms to be
    /// read. The starter_pack entry has no productId, so its contents come from the entry with the
    /// same id in purchasesExtraProducts.
    /// </summary>
    const string Shop = """
        { "gameConfig": {
            "purchasesList": [
                { "id": "energy_small", "purchaseType": "soft_purchase", "price": 5, "productId": "energy", "amount": { "_value": "30" } },
                { "id": "starter_pack", "purchaseType": "soft_purchase", "price": 8 },
                { "id": "yacht", "purchaseType": "soft_purchase", "price": 5000, "productId": "energy", "amount": 1 },
                { "id": "gold_for_money", "purchaseType": "inapp_purchase", "price": 1, "productId": "hard_currency", "amount": 100 } ],
            "purchasesExtraProducts": [
                { "id": "starter_pack", "numberOfProducts": 2,
                  "bundleProductID1": "energy", "bundleProductAmount1": 5, "bundleProductID2": "defence", "bundleProductAmount2": 1 } ],
            "shopGeneralConfig": [ { "k": "energyRefillStep", "v": 7 }, { "k": "energyRefillTime", "v": "600" } ] } }
        """;

    /// <summary>
    /// The failures differ: yacht is on offer, but its price of 5000 exceeds the 20 gold held,
    /// while gold_for_money is listed as an inapp_purchase and so counts as not found here, just
    /// like an id that is missing from the sheets.
    /// </summary>
    [Theory]
    [InlineData("energy_small", "energy+30=80 hard_currency-5=15")]
    [InlineData("starter_pack", "energy+5=55 defence+1=3 hard_currency-8=12")]
    [InlineData("yacht", "InsufficientFunds")]
    [InlineData("gold_for_money", "PurchaseNotFound")]
    [InlineData("unheard_of", "PurchaseNotFound")]
    public async Task Gold_buys_what_the_sheets_offer_at_their_price(string item, string outcome)
    {
        using var shop = new TestFolder();
        // Written before the world is created with this folder, so that the sheets are there when
        // it starts.
        await File.WriteAllTextAsync(Path.Combine(shop.Path, "sheets.json"), Shop);
        using var test = new TestWorld(shop.Path);
        using var client = await test.Connect().Login();

        var response = await client.Ask(new() { SoftPurchaseRequest = new() { PurchaseId = item } }, answer => answer.SoftPurchaseResponse);

        Assert.Equal(item, response.PurchaseId);
        Assert.Equal(outcome, response.Success != null ? Describe(response.Success) : response.Failure.ToString());
    }

    /// <summary>
    /// The forged text is appended to the signed data, so a single blank is enough to break the
    /// signature. Each outcome pair holds the answers to the first and the repeated request: the
    /// good receipt pays 20+100=120, then yields AlreadyExists.
    /// </summary>
    [Theory]
    [InlineData("gridora.gold_for_money", "", "hard_currency+100=120 AlreadyExists")]
    [InlineData("gridora.energy_small", "", "InvalidInappId InvalidInappId")]
    [InlineData("gridora.gold_for_money", " ", "InvalidReceipt InvalidReceipt")]
    public async Task A_receipt_of_the_store_is_good_once_and_only_as_it_was_signed(string product, string forged, string outcomes)
    {
        using var shop = new TestFolder();
        await File.WriteAllTextAsync(Path.Combine(shop.Path, "sheets.json"), Shop);
        using var test = new TestWorld(shop.Path);
        using var client = await test.Connect().Login();
        var receipt = JsonNode.Parse(test.World.Do(() => Store.Sell(test.World, product)))!;
        var request = new ValidateTransactionRequest
        {
            TransactionId = "7",
            GooglePlayPurchase = new() { ReceiptData = receipt["data"] + forged, Signature = $"{receipt["signature"]}" },
        };

        var received = new List<string>();
        foreach (var _ in new[] { "first", "again" })
        {
            var response = await client.Ask(new() { ValidateTransactionRequest = request }, answer => answer.ValidateTransactionResponse);
            Assert.Equal("7", response.TransactionId);
            received.Add(response.PurchaseSuccess != null ? Describe(response.PurchaseSuccess) : response.PurchaseFailure.ToString());
        }
        Assert.Equal(outcomes, string.Join(' ', received));

        // A new login with the same token reads the profile again. A plus sign in the outcomes
        // means that gold was paid, and is_premium must be true in just that case.
        using var later = await test.Connect().Login(client.Token);
        Assert.Equal(outcomes.Contains('+'), later.Record.Profile.Fields["is_premium"].BoolValue);
    }

    [Fact]
    public async Task Free_gold_comes_once_in_a_while()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        Task<FreeRewardResponse> Ask() => client.Ask(new() { FreeRewardRequest = new() }, answer => answer.FreeRewardResponse);

        var first = await Ask();
        var tooEarly = await Ask();
        test.Sleep(TimeSpan.FromSeconds(first.SecondsToNextReward));
        // While the date is wrong, and after it was corrected.
        test.Sleep(TimeSpan.FromDays(3));
        var next = await Ask();
        // The latest claim now lies three days ahead of the clock. The next request must pay
        // nothing but still name a wait that really ends in a reward, which is why the balance
        // goes from 22 to 23 and no further.
        test.Sleep(TimeSpan.FromDays(-3));
        var wait = (await Ask()).SecondsToNextReward;
        test.Sleep(TimeSpan.FromSeconds(wait));
        var last = await Ask();

        Assert.Equal("hard_currency+1=21", Describe(first.Success));
        Assert.Equal(FreeRewardResponse.ResultOneofCase.Failure, tooEarly.ResultCase);
        Assert.Equal("hard_currency+1=22", Describe(next.Success));
        Assert.Equal("hard_currency+1=23", Describe(last.Success));
    }

    [Fact]
    public async Task Energy_comes_back_by_the_sheets_pace_here_and_away_and_stops_when_full()
    {
        using var shop = new TestFolder();
        await File.WriteAllTextAsync(Path.Combine(shop.Path, "sheets.json"), Shop);
        using var test = new TestWorld(shop.Path);
        using var client = await test.Connect().Login();
        // Leaves 50-40=10 energy, which makes room for several refills before the limit of 50.
        Change(test, client, "energy", -40);

        test.Advance(TimeSpan.FromMinutes(10));
        var refill = await client.Next(answer => answer.WalletUpdates);
        Assert.Equal(WalletUpdates.Types.Context.EnergyRefill, refill.Context);
        Assert.Equal("energy+7=17", Describe(refill));

        // The client's countdown starts again, too.
        test.Advance(TimeSpan.FromHours(-1));
        test.Advance(TimeSpan.FromMinutes(10) + TimeSpan.FromSeconds(1));
        // The jump back by an hour yields a message with a change of zero, and the refill follows
        // once a whole step of 600 seconds has passed.
        Assert.Equal(["energy+0=17", "energy+7=24"], (await client.ReceiveAll()).Where(answer => answer.WalletUpdates != null).Select(answer => Describe(answer.WalletUpdates)));

        // 25 minutes contain two whole steps of 600 seconds, hence 24+14=38. The 300 seconds left
        // over count towards the next step, so 300 remain.
        test.Restart(after: TimeSpan.FromMinutes(25));
        using var later = await test.Connect().Login(client.Token);
        Assert.Equal(24ul + 2 * 7, later.Holds("energy"));
        Assert.Equal(300, later.Record.Profile.Fields["seconds_to_free_energy"].Int32Value);

        // Three days would be 432 steps, but only 12 units are missing. Refills end at 50,
        // although a purchase can lift energy above that.
        test.Restart(after: TimeSpan.FromDays(3));
        using var rested = await test.Connect().Login(client.Token);
        Assert.Equal(50ul, rested.Holds("energy"));
    }

    [Fact]
    public async Task Experience_fills_levels_and_each_level_brings_its_goods()
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();

        // The first level takes 100 xp and the second 400, so 550 leads to level 3 with 50 left.
        // The update reports the whole change next to what remains of it.
        var updates = Change(test, client, "xp", 100 + 400 + 50);

        Assert.Equal("xp+550=50", Describe(updates));
        Assert.Equal(3, updates.ProfileUpdates.Fields["level"].Int32Value);
        var received = await client.ReceiveAll();
        Assert.Equal([Kind.LevelUp, Kind.WalletUpdates, Kind.LevelUp, Kind.WalletUpdates], received.Select(message => message.MsgCase));
        Assert.Equal([2u, 3u], received.Where(message => message.LevelUp != null).Select(message => message.LevelUp.Level));
        // The last message belongs to the second level-up, so its balances include both rewards:
        // 50+10+10=70 and 20+2+2=24.
        Assert.Equal("energy+10=70 hard_currency+2=24", Describe(received[^1].WalletUpdates));
    }

    /// <summary>
    /// Runs on the world through World.Do and finds the player's record by the client's id, without
    /// a request. A negative amount takes goods away. The updates go back to the caller, and the
    /// tests do not expect the client to receive them as a message.
    /// </summary>
    static WalletUpdates Change(TestWorld test, TestClient client, string product, int amount) =>
        test.World.Do(() => Wallet.Change(test.World, test.World.Records.Get<Member>(client.Record.Id), (product, amount)));

    /// <summary>
    /// The format has sections for positive, negative and zero changes, so zero prints as +0.
    /// Products keep the order of the update list, and the expected strings depend on it.
    /// </summary>
    static string Describe(WalletUpdates updates) =>
        string.Join(' ', updates.Updates.Select(update => $"{update.ProductId}{update.DeltaAmount:+0;-0;+0}={update.FinalAmount}"));
}
