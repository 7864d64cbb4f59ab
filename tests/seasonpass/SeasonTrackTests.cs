/*
 * Checks the season track from claims to season changes, using the shipped configuration. Each
 * test logs a client in through Login, which puts points and, if asked, the gold pass straight
 * into the world, and then sends requests or moves the season calendar. What the client sees comes
 * from States and Claim, while records are read inside World.Do. Restarts with a positive or
 * negative time shift carry one test world through several seasons, and the client's token brings
 * the same player back after each.
 */
using Gridora.Server;
using Gridora.Tests.Server;
using Varnu.Lobby;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.SeasonPass;

public sealed class SeasonTrackTests : IDisposable
{
    readonly TestWorld test = new(Path.Combine(Gridora.Engine.Files.Shipped, "configuration"));

    /// <summary>
    /// Read through test at every use, so code that runs after a restart works on the world that
    /// test holds then.
    /// </summary>
    World World => test.World;

    public void Dispose() => test.Dispose();

    /// <summary>
    /// Rank 6 is within reach of 420 points in the next test, so the rows with 500 points fail for
    /// a reason other than points. The row for rank 31 shows that plenty of points does not make a
    /// rank claimable by itself.
    /// </summary>
    [Theory]
    [InlineData(19, STType.Free, 1)] // not reached
    [InlineData(500, STType.Premium, 2)] // no gold pass
    [InlineData(500, STType.Free, 2)] // a gold rank
    [InlineData(500, (STType)7, 1)]
    [InlineData(99_999, STType.Free, 31)]
    [InlineData(500, STType.Free, 5)] // yards without a match
    public async Task A_claim_that_is_not_due_is_refused_and_changes_nothing(int points, STType type, uint rank)
    {
        using var client = await Login(points);
        var goods = Goods(client);
        Assert.Equal(SeasonTrackClaimResponse.ResultOneofCase.Failure, (await Claim(client, type, rank)).ResultCase);
        Assert.Equal(goods, Goods(client));
        Assert.Empty((await States(client))[0].ClaimedPrizes);
    }

    [Fact]
    public async Task A_prize_is_paid_once_and_a_full_level_of_experience_is_marked_as_a_level_up()
    {
        using var client = await Login(420, goldPass: true);
        var paid = (await Claim(client, STType.Premium, 6)).Response;
        Assert.Equal((WalletUpdates.Types.Context.LevelUp, 6u), (paid.Success.Context, paid.SeasonStates[0].ClaimedPrizes.Single().Rank));
        Assert.Null((await Claim(client, STType.Premium, 6)).Response);
        Assert.Equal(100, (int)(await Claim(client, STType.Free, 3)).Response.Success.Updates.Single().DeltaAmount);
    }

    [Fact]
    public async Task Yards_go_to_a_match_of_the_own_club_only()
    {
        using var client = await Login(300);
        var own = World.Do(() => World.Records.Get<Club>(client.Team).Match!);
        var other = World.Do(() => World.Records.All<Club>().First(club => club.Match != null && club.Match != own).Match!);
        // A refusal must not use the prize up: the same claim has to succeed on the next line with
        // the own match.
        Assert.Null((await Claim(client, STType.Free, 5, other)).Response);
        Assert.NotNull((await Claim(client, STType.Free, 5, own)).Response);
        // The sum covers both sides and every play, so it holds whichever side the club has and
        // however the 60 yards are spread.
        Assert.Equal(60, World.Do(() => World.Records.Get<Match>(own).Plays.SelectMany(play => play.Home.Runners.Concat(play.Away.Runners))
            .Where(runner => runner.Id == client.Record.Id).Sum(runner => runner.Yards)));
    }

    [Fact]
    public async Task The_gold_pass_multiplies_the_refill_while_the_season_is_active()
    {
        using var client = await Login(0, goldPass: true);
        var step = (uint)World.Content.ShopSetting("energyRefillStep", 0);
        Assert.Equal(2 * step, Refill());
        World.Do(() => PassCalendar.Of(World).MoveTo(World.Now, STStatus.Extended, TimeSpan.FromHours(1)));
        Assert.Equal(step, Refill());

        // Empties the energy and makes the next refill due now, so that CatchUp grants one refill
        // and the two results can be compared.
        uint Refill() => World.Do(() =>
        {
            var player = World.Records.Get<ServerPlayer>(client.Record.Id);
            (player.Goods[Products.Energy], player.NextEnergy) = (0, World.Now);
            Energy.CatchUp(World, player);
            return player.Goods[Products.Energy];
        });
    }

    [Fact]
    public async Task An_extension_keeps_the_prizes_and_any_later_date_has_a_fresh_season()
    {
        using var client = await Login(100, goldPass: true);
        World.Do(() => PassCalendar.Of(World).MoveTo(World.Now, STStatus.Extended, TimeSpan.FromHours(1)));
        // The extended season stays listed beside the next one, which starts when the extension of
        // one hour ends: 3600 seconds.
        Assert.Equal([("1", STStatus.Extended, 0ul), ("2", STStatus.ComingSoon, 3600ul)], (await States(client)).Select(s => (s.Id, s.Status, s.SecondsToStart)));
        Assert.NotNull((await Claim(client, STType.Free, 1)).Response);
        Assert.Null(World.Do(() => PassSeason.Active(World)));

        test.Restart(TimeSpan.FromDays(1000));
        using var later = await test.Connect().Login(client.Token);
        // The points name season "1", which is over, so they must not show up in the season that
        // is active now.
        World.Do(() => SeasonTrack.AddPoints(World, World.Records.Get<ServerPlayer>(client.Record.Id), "1", 40));
        var state = Assert.Single(await States(later));
        Assert.Equal(("70", STStatus.Active, 0u, false, 0), (state.Id, state.Status, state.Points, state.PremiumUser, state.ClaimedPrizes.Count));
    }

    [Theory]
    [InlineData(0, 400)]
    [InlineData(0, 15)]
    [InlineData(100, -400)]
    [InlineData(0, 30, 365)]
    public async Task A_wrong_clock_costs_neither_the_season_nor_its_progress(uint pointsMeanwhile, params int[] daysAhead)
    {
        using var client = await Login(100, goldPass: true);
        Assert.NotNull((await Claim(client, STType.Free, 1)).Response);
        async Task<STState> StateAfter(int days)
        {
            test.Restart(TimeSpan.FromDays(days));
            using var again = await test.Connect().Login(client.Token);
            return Assert.Single(await States(again));
        }

        foreach (var days in daysAhead)
        {
            var meanwhile = await StateAfter(days);
            Assert.Equal((STStatus.Active, pointsMeanwhile), (meanwhile.Status, meanwhile.Points));
        }

        STState? state = null;
        // Undoes the shifts one by one, so their sum is zero: +30, +365, -30 and -365 days end on
        // the first day, with its 100 points, gold pass and claimed prize.
        foreach (var days in daysAhead)
            state = await StateAfter(-days);
        Assert.Equal(("1", STStatus.Active, 100u, true, 1), (state!.Id, state.Status, state.Points, state.PremiumUser, state.ClaimedPrizes.Count));
    }

    [Fact]
    public async Task A_return_to_earlier_seasons_costs_no_progress_in_any()
    {
        using var client = await Login(100, goldPass: true);
        async Task<(string, uint, bool)> StateAfter(int days, int points = 0)
        {
            test.Restart(TimeSpan.FromDays(days));
            using var again = await test.Connect().Login(client.Token);
            var id = Assert.Single(await States(again)).Id;
            World.Do(() => SeasonTrack.AddPoints(World, World.Records.Get<ServerPlayer>(client.Record.Id), id, points));
            var state = Assert.Single(await States(again));
            return (state.Id, state.Points, state.PremiumUser);
        }

        Assert.Equal(("3", 40u, false), await StateAfter(33, points: 40));
        // Season "2" is entered here for the first time and shows the 40 points collected in "3",
        // whereas "1" below comes back with its own 100 points and the gold pass. The days run 33,
        // 18, 3 and 33.
        Assert.Equal(("2", 40u, false), await StateAfter(-15));
        Assert.Equal(("1", 100u, true), await StateAfter(-15));
        Assert.Equal(("3", 40u, false), await StateAfter(30));
    }

    static async Task<IList<STState>> States(TestClient client) =>
        (await client.Ask(new() { SeasonTrackRequest = new() }, reply => reply.SeasonTrackResponse)).Response.SeasonStates;

    static Task<SeasonTrackClaimResponse> Claim(TestClient client, STType type, uint rank, string match = "") => client.Ask(
        new() { SeasonTrackClaimRequest = new() { Prize = new() { Type = type, Rank = rank }, MatchId = match } }, reply => reply.SeasonTrackClaimResponse);

    /// <summary>
    /// ToDictionary makes a copy, without which the comparison before and after a claim could look
    /// at one and the same collection.
    /// </summary>
    Dictionary<string, uint> Goods(TestClient client) => World.Do(() => World.Records.Get<ServerPlayer>(client.Record.Id).Goods.ToDictionary());

    async Task<TestClient> Login(int points, bool goldPass = false)
    {
        var client = await test.Connect().Login();
        World.Do(() =>
        {
            var player = World.Records.Get<ServerPlayer>(client.Record.Id);
            SeasonTrack.AddPoints(World, player, "1", points);
            if (goldPass)
                SeasonTrack.GiveGoldPass(World, player);
        });
        return client;
    }
}
