/*
 * Tests requests sent in the name of bots, the hours bots keep and the yards they gain, as well as
 * the yards a client may add and the repeatability of a seeded world. FindBot picks a bot by a
 * condition such as its presence, and Bots.TrySend or Bots.SendAt then hands it a request like the
 * ones a client sends, at once or for a later time. The tests move the clock with Advance or
 * Restart and then look at the records to see what came of it.
 */
using Gridora.Server;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Server;

public class BotTests
{
    [Fact]
    public async Task A_bot_applies_and_joins_through_the_ordinary_requests()
    {
        using var test = new TestWorld();
        var world = test.World;
        using var captain = await test.Connect().Login();
        await captain.Ask(new() { UpdateTeamRequest = new() { Data = { new Varnu.Teams.UpdateTeamData { IsOpen = false } } } },
            answer => answer.TeamEvent?.TeamUpdate);
        var bot = FindBot(world, bot => bot.ClubId != captain.Team && Presence.IsOnline(world, bot));
        // TrySend is true whether or not the bot gets into the club: the first two calls leave it
        // outside, and the JoinUpdate is awaited only after the third, which follows the
        // acceptance.
        void Join() => Assert.True(world.Do(() => Bots.TrySend(world, bot, new() { JoinTeamRequest = new() { TeamId = captain.Team } })));

        Join();
        var application = (await captain.Next(message => message.Notification)).JoinRequest;
        test.Advance(TimeSpan.FromMinutes(1));
        Join();
        Assert.DoesNotContain(bot.Id, (await captain.Club()).Players);

        await captain.Send(new() { JoinRequestResponseRequest = new() { RequestId = application.RequestId } });
        // The reply is not used; waiting for it lets the acceptance sent before be handled before
        // the bot asks again.
        await captain.Club();
        Join();
        Assert.Equal(bot.Id, (await captain.Next(message => message.TeamEvent?.JoinUpdate)).UserId);
    }

    [Fact]
    public void Queued_requests_survive_a_restart_and_run_in_order_once_the_bot_is_online()
    {
        using var test = new TestWorld();
        var bot = FindBot(test.World, bot => !Presence.IsOnline(test.World, bot));
        test.World.Do(() =>
        {
            Assert.False(Bots.TrySend(test.World, bot, Rename("Asleep")));
            // All twelve are due at the same moment, so only their queue order decides the final
            // name. Sorted as text, "Name 9" would come last instead of "Name 12".
            for (var i = 1; i <= 12; i++)
                Bots.SendAt(test.World, bot, test.World.Now.AddSeconds(10), Rename($"Name {i}"));
        });
        test.Restart(after: TimeSpan.FromSeconds(5));
        string Name() => test.World.Do(() => test.World.Records.Get<ServerPlayer>(bot.Id).Name);

        // The restart falls five seconds before the jobs are due, and the name must stay as it was
        // for as long as the bot is offline.
        for (; !Presence.IsOnline(test.World, bot); test.Advance(TimeSpan.FromSeconds(1)))
            Assert.Equal(bot.Name, Name());

        Assert.Equal("Name 12", Name());
    }

    [Fact]
    public void A_failing_job_is_dropped_and_does_not_stop_the_next()
    {
        using var test = new TestWorld();
        var world = test.World;
        var bot = FindBot(world, bot => Presence.IsOnline(world, bot));
        world.Do(() =>
        {
            Bots.SendAt(world, bot, world.Now, new() { SubscribeMatchRequest = new() });
            Bots.SendAt(world, bot, world.Now, Rename("Next"));
        });

        test.Advance(TimeSpan.FromSeconds(3));

        // The first job fails for want of a connection and leaves one log entry, while the second,
        // due at the same moment, still runs.
        Assert.Contains("no connection", Assert.Single(test.Log));
        test.Log.Clear();
        Assert.Equal("Next", world.Do(() => world.Records.Get<ServerPlayer>(bot.Id).Name));
    }

    [Fact]
    public void Only_bots_that_were_online_during_a_play_have_yards_in_it()
    {
        using var test = new TestWorld();
        var world = test.World;
        var ids = world.Do(() => Seasons.Now(world).Today.ToList());
        // Nobody watches, so all turns are replayed at the end of the day, in another shift than the first plays'.
        test.Advance(TimeSpan.FromMinutes(8.1));

        world.Do(() =>
        {
            var turns = (
                from match in ids.Select(world.Records.Get<Match>)
                from play in match.Plays.Index()
                from runner in play.Item.Home.Runners.Concat(play.Item.Away.Runners)
                where runner.Yards > 0
                select (Bot: world.Records.Get<ServerPlayer>(runner.Id), From: match.StartOf(play.Index), To: match.StartOf(play.Index + 1))).ToList();
            // A play that overlaps a change of shift counts if the bot was awake at its start or
            // at its end, which is the start of the next play.
            Assert.All(turns, turn => Assert.True(BotHours.IsAwake(turn.Bot, turn.From) || BotHours.IsAwake(turn.Bot, turn.To)));
            // At least one of these bots is offline by now, which shows that its hours during the
            // play counted and not its present state.
            Assert.Contains(turns, turn => !Presence.IsOnline(world, turn.Bot));
        });
    }

    [Fact]
    public void Bots_of_higher_divisions_gain_more_yards()
    {
        using var test = new TestWorld(Path.Combine(Gridora.Engine.Files.Shipped, "configuration"));
        test.Advance(TimeSpan.FromMinutes(8.1));

        long Yards(uint division) => test.World.Do(() => Leagues.Of(test.World, division).Table.Sum(row => row.Yards));

        // Division 1 is the highest. If division 10 had 1,000 yards, division 5 would need more
        // than 1,150 and division 1 more than 1,322.
        Assert.True(Yards(1) > 1.15 * Yards(5) && Yards(5) > 1.15 * Yards(10), $"{Yards(1)}, {Yards(5)}, {Yards(10)}");
    }

    [Fact]
    public async Task Yards_count_only_in_an_open_play_of_the_own_club()
    {
        using var test = new TestWorld();
        var world = test.World;
        using var client = await test.Connect().Login();
        test.Advance(TimeSpan.FromMinutes(3));

        world.Do(() =>
        {
            var player = world.Records.Get<ServerPlayer>(client.Record.Id);
            var own = world.Records.Get<Match>(world.Records.Get<Club>(client.Team).Match!);
            var foreign = world.Records.Where<Match>(match => match != own)[0];
            bool[] Contribute(Match match) => [.. match.Plays.Take(3).Select(play => Matches.Contribute(world, player, match.Id, play.Id, 7))];

            Assert.Equal([false, true, true], Contribute(own));
            Assert.Equal([false, false, false], Contribute(foreign));
            Assert.Equal(7u, own.Plays[1].Of(home: own.Fixture.Home == client.Team).Runners.Single(runner => runner.Id == player.Id).Yards);
            Assert.Equal(14ul, player.Yards);
        });
    }

    [Fact]
    public void A_seed_gives_the_same_world_and_a_restart_draws_new_ids()
    {
        static List<string> Play(TestWorld test)
        {
            test.Advance(TimeSpan.FromMinutes(8.1));
            return test.World.Do(() => test.World.Records.All<ServerPlayer>().Select(bot => $"{bot.Id} {bot.ClubId} {bot.Yards}").ToList());
        }
        using var first = new TestWorld();
        using var second = new TestWorld();

        var bots = Play(first);
        Assert.Equal(bots, Play(second));
        Assert.All(bots, bot => Assert.Matches(@"^\S{36} \S{40} ", bot));

        string IdAfterRestart()
        {
            first.Restart(after: TimeSpan.Zero);
            return first.World.Random.NextId();
        }
        // Two restarts without any time between them must not draw the same id, or new records
        // could collide with saved ones.
        Assert.NotEqual(IdAfterRestart(), IdAfterRestart());
    }

    /// <summary>
    /// Takes the first match by index, so a test whose condition fits no bot stops here with an
    /// exception.
    /// </summary>
    static ServerPlayer FindBot(World world, Func<ServerPlayer, bool> predicate) =>
        world.Do(() => world.Records.Where<ServerPlayer>(player => player.IsBot && predicate(player))[0]);

    static FromClient Rename(string name) => new() { UpdateNickName = new() { NickName = name } };
}
