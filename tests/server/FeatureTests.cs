/*
 * Exercises the extension point through which a Feature subscribes to world events and keeps state
 * for each player. A test passes its handlers to TestFeature, the world calls Register while it
 * starts, and the handlers note what they see in local variables that the test compares
 * afterwards. The order of events is part of what is checked, as is the moment at which a handler
 * can still read or change something.
 */
using Gridora.Server;
using Account = Gridora.Server.Player;

namespace Gridora.Tests.Server;

public class FeatureTests
{
    /// <summary>
    /// Turns a lambda into a feature, so that each test can keep its handlers next to the variables
    /// they fill.
    /// </summary>
    sealed class TestFeature(Action<Registry> register) : Feature
    {
        public override void Register(Registry registry) => register(registry);
    }

    /// <summary>
    /// StateOf hands out one such record per player, and its Id is the player's id.
    /// </summary>
    [StoredAs("LoginCount")]
    sealed class LoginCount : PlayerState
    {
        public int Value { get; set; }
    }

    [Fact]
    public async Task A_feature_sees_a_players_events_in_order()
    {
        var seen = new List<string>();
        using var test = new TestWorld(feature: new TestFeature(registry =>
        {
            registry.On<WorldOpened>((_, _) => seen.Add("opened"));
            registry.On<AccountCreated>((_, _) => seen.Add("created"));
            registry.On<ClubJoined>((_, joined) => seen.Add($"joined {joined.Club.Id}"));
            registry.On<LoggedIn>((world, login) => seen.Add($"online {world.Online.ContainsKey(login.Player.Id)}"));
            registry.On<ClubLeft>((_, left) => seen.Add($"left {left.Club.Id}"));
            // This handler runs before the reply is sent, so the field it adds reaches the client.
            registry.On<BuildingLoginReply>((_, login) => login.Reply.LoginSuccess.UserInfo.Profile.Fields["extra"] = PlayerMessages.Number(7));
        }));

        using var client = await test.Connect().Login();
        await client.Ask(new() { ResignTeamRequest = new() }, answer => answer.TeamResponse);

        // The club is joined before the account counts as created, and the player is already
        // listed as online when LoggedIn is raised.
        Assert.Equal(["opened", $"joined {client.Team}", "created", "online True", $"left {client.Team}"], seen);
        Assert.Equal(7, client.Record.Profile.Fields["extra"].Int32Value);
    }

    [Fact]
    public void A_match_that_nobody_watches_raises_each_event_once()
    {
        var seen = new List<(string Match, string Event)>();
        using var test = new TestWorld(feature: new TestFeature(registry =>
        {
            registry.On<MatchStarted>((_, started) => seen.Add((started.Match.Id, "started")));
            registry.On<PlayEnded>((_, ended) => seen.Add((ended.Match.Id, "play")));
            registry.On<MatchEnded>((_, ended) => seen.Add((ended.Match.Id, "ended")));
        }));

        // Nobody logs in; moving the clock alone has to start and finish the matches.
        test.Advance(TimeSpan.FromMinutes(8.5));

        // Matches may overlap, but grouping keeps the order of events within each one. Every match
        // must give 13 events: a start, 11 plays and an end.
        var matches = seen.GroupBy(entry => entry.Match, entry => entry.Event).ToList();
        Assert.Equal(50, matches.Count);
        Assert.All(matches, events => Assert.Equal(["started", .. Enumerable.Repeat("play", 11), "ended"], events));
    }

    [Fact]
    public async Task Player_state_survives_a_restart_and_is_deleted_for_its_player_only()
    {
        var countAtDeletion = 0;
        using var test = new TestWorld(feature: new TestFeature(registry =>
        {
            // The handler just changes the value and saves nothing itself. The first player logs
            // in before and after the restart, so reaching 2 needs the stored 1.
            registry.On<LoggedIn>((world, login) => world.StateOf<LoginCount>(login.Player).Value++);
            // Reads 2 here, so the event is raised while the state of the deleted player still
            // exists.
            registry.On<AccountDeleted>((world, deleted) => countAtDeletion = world.StateOf<LoginCount>(deleted.Player).Value);
        }));
        using var first = await test.Connect().Login();
        using var other = await test.Connect().Login();
        test.Restart(TimeSpan.Zero);
        using var again = await test.Connect().Login(first.Token);

        var world = test.World;
        world.Do(() => PlayerStates.DeleteAll(world, world.Records.Get<Account>(first.Record.Id)));

        Assert.Equal(2, countAtDeletion);
        Assert.Equal([(other.Record.Id, 1)], world.Do(() => world.Records.All<LoginCount>().Select(count => (count.Id, count.Value)).ToList()));
    }

    [Fact]
    public void Two_handlers_for_one_request_stop_the_server_from_starting() =>
        Assert.Throws<InvalidOperationException>(() =>
        {
            using var folder = new TestFolder();
            // Ignoring a request counts as handling it. Ping already has a handler, so this second
            // registration makes the World constructor throw.
            var duplicate = new TestFeature(registry => registry.Ignore(FromClient.MsgOneofCase.Ping));
            using var world = new World(new ServerOptions { DataFolder = folder.Path, ExtraFeatures = [duplicate] });
        });
}
