/*
 * Follows a player's reward calendar, using the shipped configuration for the prizes. Tests ask
 * over the connection with Get or Claim, and move time by sleeping, restarting or setting the
 * calendar record directly. xUnit creates the class anew for each test case, so the world field is
 * never shared, and Dispose ends it.
 */
using Gridora.Engine;

namespace Gridora.Tests.Server;

public sealed class DailyRewardsTests : IDisposable
{
    readonly TestWorld world = new(Path.Combine(Files.Shipped, "configuration"));

    public void Dispose() => world.Dispose();

    [Fact]
    public async Task Each_calendar_day_pays_once_and_a_missed_day_keeps_the_place()
    {
        using var client = await world.Connect().Login();
        var state = (await Ask(client, DailyRewardRequest.Types.Type.Get)).State;
        // A new calendar starts with a wait of 6 hours; the general timer runs 24 hours longer, to
        // 30.
        Assert.Equal((1u, 1u, 6 * 3600, 30 * 3600, 9), (state.Set, state.Step, state.Cooldown, state.GeneralTimer, state.Prizes.Count));
        // A claim during the wait carries no response, and the step stays at 1.
        Assert.Null((await Ask(client, DailyRewardRequest.Types.Type.Claim)).Response);

        world.Sleep(TimeSpan.FromHours(6));
        var claim = (await Ask(client, DailyRewardRequest.Types.Type.Claim)).Response;
        Assert.Equal([("energy", 10)], claim.Success.Updates.Select(update => (update.ProductId, (int)update.DeltaAmount)));
        Assert.Equal((2u, 24 * 3600), (claim.State.Step, claim.State.Cooldown));
        Assert.Equal(DailyRewardResponse.ResultOneofCase.Failure, (await Ask(client, DailyRewardRequest.Types.Type.Claim)).ResultCase);

        // Three days are well beyond the wait of 24 hours, yet the step is still 2 and can be
        // claimed at once.
        world.Restart(TimeSpan.FromDays(3));
        using var again = await world.Connect().Login(client.Token);
        state = (await Ask(again, DailyRewardRequest.Types.Type.Get)).State;
        Assert.Equal((2u, 0), (state.Step, state.Cooldown));
    }

    [Theory]
    [InlineData(1, 2)]
    [InlineData(2, 1)]
    public async Task The_last_day_pays_three_prizes_and_starts_the_next_set(int set, uint next)
    {
        using var client = await world.Connect().Login();
        world.World.Do(() =>
        {
            // Jumps to step 7 and makes it due now, which saves claiming six days first. The two
            // cases show that set 1 leads to set 2 and set 2 back to set 1.
            var calendar = world.World.Records.Get<Gridora.Server.DailyCalendar>(client.Record.Id);
            (calendar.Set, calendar.Step, calendar.NextClaim) = (set, 7, world.World.Now);
        });
        var claim = (await Ask(client, DailyRewardRequest.Types.Type.Claim)).Response;
        Assert.Equal((3, next, 1u), (claim.Success.Updates.Count, claim.State.Set, claim.State.Step));
    }

    static Task<DailyRewardResponse> Ask(TestClient client, DailyRewardRequest.Types.Type type) =>
        client.Ask(new() { DailyRewardRequest = new() { RequestType = type } }, reply => reply.DailyRewardResponse);
}
