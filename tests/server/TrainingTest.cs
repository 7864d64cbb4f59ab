/*
 * Plays trainings, timed events with tiers and a ranking board, through in-memory clients in a
 * world whose match day lasts 120 seconds. Subscribe joins the first visible event, Enable turns
 * its reward switch on, and Spin asks for one spin in it. Where a test needs a certain score, it
 * adds yards to the stored training inside World.Do and then advances the clock. Messages are read
 * between these steps, so that each check sees the right stretch of time.
 */
using Gridora.Server;
using Varnu.BattleEvents;
using RewardType = Gridora.TrainingRewards.Types.RewardType;

namespace Gridora.Tests.Server;

public sealed class TrainingTest : IDisposable
{
    readonly TestWorld world = new(Path.Combine(Gridora.Engine.Files.Shipped, "configuration"), day: TimeSpan.FromSeconds(120));

    public void Dispose() => world.Dispose();

    [Fact]
    public async Task Only_the_owner_spins_and_only_while_the_reward_switch_is_on()
    {
        using var player = await world.Connect().Login();
        using var other = await world.Connect().Login();
        var id = (await Subscribe(player)).EventId;
        // A refusal arrives as a SlotResponse too, just without Cards, so the answer has to be
        // examined and not merely awaited.
        Assert.Null((await Spin(player, id)).Cards);

        await Enable(player, id);
        // The second player turns the switch on for an event that is not theirs. The refusal below
        // therefore comes from ownership and not from a switch left off.
        await Enable(other, id);
        Assert.NotNull((await Spin(player, id)).Cards);
        Assert.Null((await Spin(other, id)).Cards);
        Assert.NotNull((await other.Ask(new() { EventScoreboardRequest = new() { EventId = id } }, reply => reply.EventScoreboardResponse)).Failure);

        await player.Send(new() { DisableTrainingRewardRequest = new() { EventId = id } });
        Assert.Null((await Spin(player, id)).Cards);
    }

    [Fact]
    public async Task The_leader_outlasts_every_tier_and_the_updates_add_up_to_the_final_board()
    {
        using var player = await world.Connect().Login();
        var subscription = await Subscribe(player);
        // A copy of the board at subscription, which the loop below brings up to date with nothing
        // but the updates.
        var board = subscription.Status.EventBoard.RankItems.ToList();
        await Enable(player, subscription.EventId);
        // Kept and not thrown away, because updates that arrive before the yards are added belong
        // to the sum as well.
        var messages = await player.ReceiveAll();
        world.World.Do(() => Trainings.AddYards(
            world.World, world.World.Records.Get<Training>(player.Record.Id), world.World.Records.Get<Gridora.Server.Player>(player.Record.Id), 9000));
        world.Advance(TimeSpan.FromSeconds(121));
        messages.AddRange(await player.ReceiveAll());

        var updates = messages.Select(message => message.EventUpdate).OfType<Update>().ToList();
        List<string>? lowest = null;
        foreach (var update in updates)
        {
            // StartIndex marks the end of the changed rows, not their beginning: 40 with 10 rows
            // fills places 30 to 39.
            if (update.UserUpdate?.BoardUpdate is { } changed)
                foreach (var (i, row) in changed.RankItems.Index())
                    board[(int)changed.StartIndex - changed.RankItems.Count + i] = row;
            // Keeps the last ten rows as text when tier 1 is reported. They must be the same at
            // the end, since those places are out of the race from then on.
            if (update.TierUpdate?.Tier == 1)
                lowest = [.. board[30..].Select(row => $"{row}")];
            // A row written to the wrong place would show one user twice and lose another, leaving
            // fewer than 40.
            Assert.Equal(40, board.DistinctBy(row => row.UserId).Count());
            // OrderByDescending keeps the order of equal scores, so ties pass and only a real
            // misplacement fails.
            Assert.Equal(board.OrderByDescending(row => row.TotalScore), board);
        }

        Assert.Equal(lowest, board[30..].Select(row => $"{row}"));
        Assert.True(board[1].TotalScore > 0);
        Assert.Equal([1u, 2, 3, 4], updates.Select(update => update.TierUpdate?.Tier).OfType<uint>());
        var rewards = messages.Select(message => message.NewRewardUpdate?.Training).OfType<TrainingRewards>()
            .Where(reward => reward.RewardType != RewardType.TierPassed).ToList();
        // Four tiers end, but the last one closes the event, so it brings EventClosed in place of
        // a fourth TierClosed. The TierPassed rewards, which come from the yards, were filtered
        // out above.
        Assert.Equal([RewardType.TierClosed, RewardType.TierClosed, RewardType.TierClosed, RewardType.EventClosed], rewards.Select(reward => reward.RewardType));
        Assert.Equal((1u, "hard_currency"), (rewards[^1].Result.PositionInBoard, rewards[^1].Rewards[0].ProductId));
        Assert.NotEqual(subscription.EventId, Assert.Single(messages, message => message.VisibleEventsResponse != null).VisibleEventsResponse.Events[0].EventId);
    }

    [Fact]
    public async Task Uncollected_tier_rewards_add_up_and_are_paid_with_the_final_one()
    {
        using var player = await world.Connect().Login();
        await Enable(player, (await Subscribe(player)).EventId);
        await player.ReceiveAll();
        Gridora.Server.Player Stored() => world.World.Records.Get<Gridora.Server.Player>(player.Record.Id);
        // ToList runs the query inside World.Do. Without it the records would be read later,
        // outside that call.
        List<TrainingRewards> Box() => world.World.Do(() => Stored().Rewards.Select(reward => reward.Training).OfType<TrainingRewards>().ToList());
        world.World.Do(() =>
        {
            var training = world.World.Records.Get<Training>(player.Record.Id);
            // Two separate calls earn tier rewards here, and the box must still hold a single
            // entry with the sum for four tiers.
            TrainingPayout.TiersPassed(world.World, training, 1);
            Trainings.AddYards(world.World, training, Stored(), 9000);
        });
        // Read from the active season, so the expected sums follow the configuration. With 5
        // points a tier they would be 20 now and 60 + 20 = 80 at the end.
        var perTier = (uint)world.World.Do(() => PassSeason.Active(world.World)!.Row.Int("trainingTierPassedPoints"));
        Assert.Equal(4 * perTier, Assert.Single(Box()).Rewards.Single().Amount);

        world.Advance(TimeSpan.FromSeconds(121));
        var goods = Assert.Single(Box()).Rewards.ToDictionary(line => line.ProductId, line => line.Amount);
        Assert.Equal((30u, 60 + 4 * perTier), (goods["energy"], goods["season_track_points"]));
    }

    /// <summary>
    /// False leaves the player merely subscribed, and true also turns the reward switch on. Neither
    /// counts as taking part without a spin.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task A_player_who_never_spins_gets_no_prize_and_the_next_training_is_announced(bool joins)
    {
        using var player = await world.Connect().Login();
        var subscription = await Subscribe(player);
        if (joins)
            await Enable(player, subscription.EventId);
        await player.ReceiveAll();
        world.Advance(TimeSpan.FromSeconds(61));

        var messages = await player.ReceiveAll();
        Assert.DoesNotContain(messages, message => message.NewRewardUpdate != null);
        var next = Assert.Single(messages, message => message.VisibleEventsResponse != null).VisibleEventsResponse.Events[0];
        // The next training is listed as open but is timed for the end of the last tier of the
        // current one. That is why the spin below is refused although the switch is on.
        Assert.Equal((true, subscription.Status.TiersEndingDates[^1]), (next.IsOpen, next.Schedule.Time));
        await Enable(player, next.EventId);
        Assert.Null((await Spin(player, next.EventId)).Cards);
    }

    [Theory]
    [InlineData(20)]
    [InlineData(3600)]
    public async Task A_running_training_goes_on_when_the_clock_is_set_back(int seconds)
    {
        using var player = await world.Connect().Login();
        var id = (await Subscribe(player)).EventId;
        await Enable(player, id);
        world.Advance(TimeSpan.FromSeconds(10));
        // After 10 seconds forward, going back 20 lands 10 seconds before the login, and going
        // back 3600 lands 59 minutes and 50 seconds before it.
        world.Advance(TimeSpan.FromSeconds(-seconds));
        Assert.NotNull((await Spin(player, id)).Cards);
    }

    static async Task<SubscribeEventResponse> Subscribe(TestClient client)
    {
        // The event id has to be asked for, as each player gets a training of their own. An empty
        // list would throw here.
        var list = await client.Ask(new() { VisibleEventsRequest = new() }, reply => reply.VisibleEventsResponse);
        return await client.Ask(new() { SubscribeEventRequest = new() { EventId = list.Events[0].EventId } }, reply => reply.SubscribeEventResponse);
    }

    /// <summary>
    /// Does not wait for a reply. A later request on the same connection is sent after it, so the
    /// tests can spin right away.
    /// </summary>
    static Task Enable(TestClient client, string id) => client.Send(new() { EnableTrainingRewardRequest = new() { EventId = id } });

    static Task<Varnu.Slot.SlotResponse> Spin(TestClient client, string id) =>
        client.Ask(new() { SlotRequest = new() { EventId = id, Multiplier = 1 } }, reply => reply.SlotResponse);
}
