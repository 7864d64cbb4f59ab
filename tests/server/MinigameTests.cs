/*
 * Forces spins and throws to known outcomes and checks what both players win, lose and are told. A
 * test joins a player, arranges records inside World.Do, spins in the player's own match, and
 * compares answers, notifications and stored goods. xUnit creates a new instance for each test, so
 * the world in the field is not shared between tests and is disposed after each. The switches on
 * the features have to be set before the spin they are meant for.
 */
using Gridora.Server;
using Varnu.Lobby;
using Varnu.Slot;
using Reason = Varnu.Slot.Failure.Types.Reason;
using Result = Varnu.Slot.ChooseTapResult.Types.Result;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Server;

public sealed class MinigameTests : IDisposable
{
    readonly TestWorld test = new(Path.Combine(Gridora.Engine.Files.Shipped, "configuration"));

    /// <summary>
    /// With drawing on, bots throw at players and send gifts, as the test of the bots shows. That
    /// would disturb the exact counts of goods and notifications here.
    /// </summary>
    public MinigameTests() => World.Feature<SpinsFeature>().DrawsMinigames = false;

    World World => test.World;

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Without helmets the throw scores unforced. With two helmets the test decides: a score costs
    /// 20 xp and leaves the helmets alone, a miss costs one helmet and still brings the thrower 16
    /// xp.
    /// </summary>
    [Theory]
    [InlineData(0u, null, Result.Win, "xp", -20, 40)]
    [InlineData(2u, true, Result.Win, "xp", -20, 40)]
    [InlineData(2u, false, Result.Lose, "defence", -1, 16)]
    public async Task A_throw_pays_the_thrower_and_costs_the_defender(uint helmets, bool? forced, Result result, string lost, int delta, int experience)
    {
        using var thrower = await Join();
        using var defender = await test.Connect().Login();
        var match = OwnMatch(thrower);
        World.Do(() =>
        {
            // Makes the defender the sole member of the opposing club, whichever side that is, so
            // that the throw has one possible target.
            World.Records.Get<Club>(match.Fixture.Home == thrower.Team ? match.Fixture.Away! : match.Fixture.Home!).Members = [defender.Record.Id];
            World.Records.Get<ServerPlayer>(defender.Record.Id).Goods = new() { ["defence"] = helmets, ["xp"] = 50 };
        });
        World.Feature<MinigamesFeature>().NextThrowScores = forced;

        var cards = await Spin(thrower, "attack_triple");

        var outcome = cards.MinigameOutcome.ChooseTapResult;
        Assert.Equal((result, defender.Record.Id), (outcome.Result, outcome.OpponentId));
        // The wallet changes travel as a serialized message in Extension. ToDictionary throws on a
        // repeated key, so a product may appear just once.
        var won = WalletUpdates.Parser.ParseFrom(cards.Extension).Updates.ToDictionary(update => update.ProductId, update => (long)update.DeltaAmount);
        Assert.Equal((experience, result == Result.Win), (won["xp"], won.ContainsKey("progression")));
        // After a miss there is no "progression" entry and the default 0 must equal the stored
        // yards.
        Assert.Equal((long)Record(thrower).Yards, won.GetValueOrDefault("progression"));
        var entry = (await defender.ReceiveAll()).Single(message => message.Notification?.StandardNotification != null).Notification;
        Assert.Equal((thrower.Record.Id, lost, delta), (entry.SenderId, entry.StandardNotification.ProductId, entry.StandardNotification.Delta));
        // The sum shows that nothing but the reported loss was taken: 2 + 50 - 20 gives 32 after a
        // score, 2 + 50 - 1 gives 51 after a miss.
        Assert.Equal(helmets + 50 + delta, Record(defender).Goods["defence"] + Record(defender).Goods["xp"]);
    }

    [Fact]
    public async Task Throws_spare_a_protected_player_until_the_protection_ends()
    {
        using var thrower = await Join();
        using var defender = await test.Connect().Login();
        var match = OwnMatch(thrower);
        World.Do(() =>
        {
            World.Records.Get<Club>(match.Fixture.Home == thrower.Team ? match.Fixture.Away! : match.Fixture.Home!).Members = [defender.Record.Id];
            World.Records.Get<ServerPlayer>(defender.Record.Id).Goods = new() { ["xp"] = 90 };
        });
        // Gives null when the spin leads to no throw, which is how a spared opponent shows.
        async Task<string?> Throw() => (await Spin(thrower, "attack_triple")).MinigameOutcome?.ChooseTapResult.OpponentId;

        for (var hit = 0; hit < 3; hit++)
            Assert.Equal(defender.Record.Id, await Throw());
        Assert.Single(await defender.ReceiveAll(), message => message.Notification?.SkillProtection != null);
        Assert.Null(await Throw());
        // Three hits of 20 leave 30 of the 90 xp, so the fourth spin took nothing.
        Assert.Equal(30u, Record(defender).Goods["xp"]);

        // Until is set to the present moment, not before it: protection must have ended once that
        // time is reached.
        World.Do(() => World.Records.Get<ProtectionState>(defender.Record.Id).Until = World.Now);
        Assert.Equal(defender.Record.Id, await Throw());
    }

    [Fact]
    public async Task One_option_of_a_gift_is_sent_once_and_consumed_once_by_its_receiver()
    {
        using var sender = await Join();
        using var receiver = await test.Connect().Login();
        var options = (await Spin(sender, "gift_triple")).MinigameOutcome.GiftingOutcome.Options;
        // Except also removes duplicates, so three means three different receivers, none of them
        // the sender.
        Assert.Equal(3, options.Select(option => option.ReceiverId).Except([sender.Record.Id]).Count());
        World.Do(() =>
        {
            // Redirects the second option to the connected receiver, with a known product and
            // amount. Its GiftId stays, so the options read earlier remain usable.
            var stored = World.Records.Get<GiftOffer>(sender.Record.Id).Options[1];
            (stored.ReceiverId, stored.ProductId, stored.Quantity) = (receiver.Record.Id, "hard_currency", 3);
        });
        // The copy differs in Type alone. Without a Type the request sends the gift.
        GiftingRequest send = new() { GiftId = options[1].GiftId }, consume = new(send) { Type = GiftingRequest.Types.Type.Consume };
        var gold = Record(receiver).Goods["hard_currency"];

        // The order matters: the receiver's attempt comes while the gift is still unsent, and the
        // other option is tried after one has gone out, when the whole offer must be closed.
        Assert.NotNull((await Ask(receiver, send)).Failure);
        Assert.NotNull((await Ask(sender, send)).Outcome);
        Assert.NotNull((await Ask(sender, send)).Failure);
        Assert.NotNull((await Ask(sender, new() { GiftId = options[0].GiftId })).Failure);
        Assert.Single(await receiver.ReceiveAll(), message => message.Notification?.GiftNotification?.GiftId == send.GiftId);

        // The sender tries before the receiver consumes, so the failure is due to who asks and not
        // to a gift already used.
        Assert.NotNull((await Ask(sender, consume)).Failure);
        Assert.Equal(gold + 3, WalletUpdates.Parser.ParseFrom((await Ask(receiver, consume)).Extension).Updates.Single().FinalAmount);
        Assert.NotNull((await Ask(receiver, consume)).Failure);
        Assert.Equal(gold + 3, Record(receiver).Goods["hard_currency"]);
    }

    [Fact]
    public async Task A_gift_of_yards_is_kept_until_it_goes_into_an_own_match()
    {
        using var client = await Join();
        World.Do(() =>
        {
            var player = World.Records.Get<ServerPlayer>(client.Record.Id);
            // Puts the gift into the player's own inbox directly, with no spin or second player
            // needed.
            Gifts.Deliver(World, player, player, new() { GiftId = "yards", ProductId = "progression", Quantity = 25 });
        });
        var own = OwnMatch(client);
        GiftingRequest Into(Match match) => new() { GiftId = "yards", Type = GiftingRequest.Types.Type.Consume, MatchId = match.Id };

        var foreign = World.Do(() => World.Records.Where<Match>(other => other.Id != own.Id)[0]);
        // The refusal must leave the gift in place, since the next line puts the same one into the
        // own match.
        Assert.Equal(Reason.InvalidMatch, (await Ask(client, Into(foreign))).Failure.Reason);
        Assert.NotNull((await Ask(client, Into(own))).Outcome);
        Assert.Equal(25ul, Record(client).Yards);
    }

    [Fact]
    public async Task An_expired_gift_cannot_be_claimed()
    {
        using var client = await Join();
        World.Do(() =>
        {
            var player = World.Records.Get<ServerPlayer>(client.Record.Id);
            Gifts.Deliver(World, player, player, new() { GiftId = "late", ProductId = "hard_currency", Quantity = 3 });
            // The gift expires at this very moment, so a claim at exactly ExpiresOn already has to
            // fail.
            Inbox.Find(player, "late")!.GiftNotification.ExpiresOn = World.Now.ToWire();
        });
        var gold = Record(client).Goods["hard_currency"];
        Assert.NotNull((await Ask(client, new() { GiftId = "late", Type = GiftingRequest.Types.Type.Consume })).Failure);
        Assert.Equal(gold, Record(client).Goods["hard_currency"]);
    }

    [Fact]
    public async Task Bots_throw_at_a_player_and_send_gifts()
    {
        // Undoes the constructor's setting, and does so before Join, which already moves the
        // clock.
        World.Feature<SpinsFeature>().DrawsMinigames = true;
        using var client = await Join();
        bool HasBoth() => Record(client).Inbox is var inbox
            && inbox.Exists(entry => entry.GiftNotification != null) && inbox.Exists(entry => entry.StandardNotification != null);

        // When a bot acts is left open, so the test allows up to 20 rounds of 8 minutes and stops
        // as soon as both kinds have arrived.
        for (var day = 0; day < 20 && !HasBoth(); day++)
            test.Advance(TimeSpan.FromMinutes(8));

        Assert.True(HasBoth());
    }

    /// <summary>
    /// Moves the clock of the whole world by 168 seconds, not just for this client. The caller has
    /// to dispose the client.
    /// </summary>
    async Task<TestClient> Join()
    {
        var client = await test.Connect().Login();
        test.Advance(TimeSpan.FromMinutes(2.8));
        return client;
    }

    /// <summary>
    /// Looks the record up anew at each call, so it shows the state after the latest request.
    /// </summary>
    ServerPlayer Record(TestClient client) => World.Do(() => World.Records.Get<ServerPlayer>(client.Record.Id));

    Match OwnMatch(TestClient client) => World.Do(() => World.Records.Get<Match>(World.Records.Get<Club>(client.Team).Match!));

    /// <summary>
    /// Sets the outcome right before asking, so that this spin takes it. It bets on the last play
    /// of the match, the one that stays open longest.
    /// </summary>
    Task<Cards> Spin(TestClient client, string outcome)
    {
        World.Feature<SpinsFeature>().NextOutcome = outcome;
        var match = OwnMatch(client);
        return client.Ask(new() { SlotRequest = new() { Multiplier = 2, MatchId = match.Id, ActionId = match.Plays[^1].Id } }, answer => answer.SlotResponse?.Cards);
    }

    /// <summary>
    /// The response holds either an Outcome or a Failure, and callers check which of them is set.
    /// </summary>
    static Task<MinigameResponse> Ask(TestClient client, GiftingRequest request) =>
        client.Ask(new() { MinigameRequest = new() { GiftingRequest = request } }, answer => answer.MinigameResponse);
}
