/*
 * Drives slot spins through an in-memory connection to a world on a manual clock and compares the
 * replies with the stored records. Join logs a guest in and moves the clock, OwnMatch finds the
 * match of the client's club, and Spin gathers what the server sends in return. Setting
 * NextOutcome forces the result where a test needs a known payout, while the test of the weights
 * draws straight from the table with a fixed seed. xUnit creates the class anew for each test
 * case, so no world or folder is shared between them.
 */
using Gridora.Server;
using Varnu.Lobby;
using Varnu.Slot;
using Reason = Varnu.Slot.Failure.Types.Reason;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Server;

public sealed class SpinTests : IDisposable
{
    readonly TestWorld test = new(Path.Combine(Gridora.Engine.Files.Shipped, "configuration"));

    World World => test.World;

    public void Dispose() => test.Dispose();

    [Fact]
    public async Task A_spin_takes_energy_pays_by_the_multiplier_and_is_answered_before_its_yards_are_pushed()
    {
        using var client = await Join();
        var match = OwnMatch(client);
        var isHome = match.Fixture.Home == client.Team;
        World.Feature<SpinsFeature>().NextOutcome = "yards_triple";

        // Plays counts from zero, so index 1 is the second play, the one Join has moved the clock
        // into.
        var messages = await Spin(client, new() { Multiplier = 10, MatchId = match.Id, ActionId = match.Plays[1].Id });

        var cards = Assert.Single(messages, message => message.SlotResponse != null).SlotResponse.Cards;
        var yards = isHome ? 230u : 220u;
        Assert.Equal(["progression", "progression", "progression"], cards.CardsIds);
        Assert.Equal([("progression", yards), ("xp", 100u)], cards.SlotRewards.Select(reward => (reward.ProductId, reward.Quantity)));
        // The experience completes the first level, which gives 10 energy.
        var updates = WalletUpdates.Parser.ParseFrom(cards.Extension).Updates;
        // The wallet changes come in order, cost first. Take(2) leaves out what follows them, such
        // as the energy for the new level. The xp grows by 100 yet ends at 0 because completing
        // the level uses it up.
        Assert.Equal([("energy", -10, 50ul), ("xp", 100, 0ul)], updates.Take(2).Select(update => (update.ProductId, (int)update.DeltaAmount, update.FinalAmount)));
        // Dropping the messages before the slot response is what checks the order: a push sent too
        // early is cut off here, and Single then throws. It also throws on a second push.
        var push = messages.SkipWhile(message => message.SlotResponse == null).Select(message => message.ActionEvent?.PointsUpdate).Single(update => update != null)!;
        Assert.Equal((client.Team, yards), (push.TeamId, push.PlayerDeltaPoints));
    }

    /// <summary>
    /// Play 0 has already passed when Join returns, which makes it a wrong action in the right
    /// match. uint.MaxValue would become -1 in an unchecked cast to int.
    /// </summary>
    [Theory]
    [InlineData(0u, 1, "own", Reason.ServerError)]
    [InlineData(3u, 1, "own", Reason.ServerError)]
    [InlineData(uint.MaxValue, 1, "own", Reason.ServerError)]
    [InlineData(1u, 0, "own", Reason.InvalidMatch)]
    [InlineData(1u, 1, "foreign", Reason.InvalidMatch)]
    [InlineData(1u, 1, "unknown", Reason.InvalidMatch)]
    [InlineData(10u, 1, "own", Reason.InsufficientEnergy)]
    public async Task A_bad_spin_is_refused_once_and_changes_nothing(uint multiplier, int play, string whose, Reason reason)
    {
        using var client = await Join();
        var own = OwnMatch(client);
        // The unknown case keeps the own match here, so its action id is real and just the match
        // id in the request is wrong.
        var match = whose == "foreign" ? World.Do(() => World.Records.Where<Match>(other => other.Id != own.Id)[0]) : own;
        // Nine is one short of the 10 energy that multiplier 10 costs, so that row alone is
        // expected to fail for lack of energy.
        World.Do(() => { World.Records.Get<ServerPlayer>(client.Record.Id).Goods["energy"] = 9; });

        var messages = await Spin(client, new() { Multiplier = multiplier, MatchId = whose == "unknown" ? "?" : match.Id, ActionId = match.Plays[play].Id });

        Assert.Equal(reason, Assert.Single(messages, message => message.SlotResponse != null).SlotResponse.Failure.Reason);
        Assert.Equal(9ul, Assert.Single(messages, message => message.WalletUpdates != null).WalletUpdates.Updates.Single().FinalAmount);
        var player = World.Do(() => World.Records.Get<ServerPlayer>(client.Record.Id));
        Assert.Equal((9u, 0u, 0ul), (player.Goods["energy"], player.Goods["xp"], player.Yards));
    }

    [Fact]
    public void Outcomes_follow_their_weights_show_their_cards_and_return_less_energy_than_they_cost()
    {
        const int draws = 20_000;
        var (table, random) = (SpinTable.Of(World.Content), new Random(1));
        var rows = World.Content.Rows("slotOutcomes").Select(SpinOutcome.Read).ToList();
        var drawn = Enumerable.Range(0, draws).Select(_ => table.Draw(random)).ToList();

        // The share of a row in 20,000 draws has a standard deviation of at most about 0.0035, so
        // 0.01 leaves nearly three of them. The fixed seed repeats the same draws on each run.
        Assert.All(rows, row => Assert.Equal(row.Weight / (double)rows.Sum(other => other.Weight), drawn.Count(row.Equals) / (double)draws, 0.01));
        Assert.All(drawn.Take(500), outcome =>
        {
            var cards = SpinTable.Deal(outcome, random);
            // With three cards, a count of 3 leaves 1 distinct card, 2 leaves 2 and 1 leaves 3,
            // hence 4 minus the count. This also proves that the filler cards differ from one
            // another.
            Assert.Equal((outcome.Count, 4 - outcome.Count), (cards.Count(card => card == outcome.Card), cards.Distinct().Count()));
        });
        // The shop sells up to 15 energy for one gold.
        Assert.InRange(drawn.Average(outcome => outcome.Quantity * outcome.Product switch { "energy" => 1, "hard_currency" => 15, _ => 0 }), 0.2, 0.9);
    }

    [Fact]
    public async Task Bots_pay_for_their_spins_and_leave_the_forced_outcome_to_a_human()
    {
        using var client = await Join();
        // Set before the clock moves, so a bot that took the forced outcome would clear it and
        // fail the last assertion.
        World.Feature<SpinsFeature>().NextOutcome = "gold_triple";
        test.Advance(TimeSpan.FromMinutes(1));

        var match = OwnMatch(client);
        // The human has not spun and has no yards, so the filter keeps runners that the world
        // itself has played.
        var bots = World.Do(() => match.Plays.SelectMany(play => play.Home.Runners.Concat(play.Away.Runners))
            .Where(runner => runner.Yards > 0).Select(runner => World.Records.Get<ServerPlayer>(runner.Id)).ToList());
        Assert.Contains(bots, bot => bot.Goods["energy"] % 50 != 0 && bot.Goods.GetValueOrDefault("xp") > 0);
        Assert.Equal("gold_triple", World.Feature<SpinsFeature>().NextOutcome);
    }

    /// <summary>A player who follows the own match during its second play.</summary>
    async Task<TestClient> Join()
    {
        var client = await test.Connect().Login();
        test.Advance(TimeSpan.FromMinutes(2.8));
        await client.Send(new() { SubscribeMatchRequest = new() { MatchId = OwnMatch(client).Id } });
        // Empties the queue, so that a test's next ReceiveAll returns just what its own request
        // caused.
        await client.ReceiveAll();
        return client;
    }

    /// <summary>
    /// The club must have a match at this moment. The null-forgiving operator checks nothing at run
    /// time.
    /// </summary>
    Match OwnMatch(TestClient client) => World.Do(() => World.Records.Get<Match>(World.Records.Get<Club>(client.Team).Match!));

    static async Task<List<FromServer>> Spin(TestClient client, SlotRequest request)
    {
        await client.Send(new() { SlotRequest = request });
        return await client.ReceiveAll();
    }
}
