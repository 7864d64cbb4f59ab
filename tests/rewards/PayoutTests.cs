/*
 * Tests what the server pays for matches, live rewards and friends, and that each is paid once. A
 * temporary folder supplies a configuration with small, distinct amounts, and TestWorld is built
 * from it together with a counter that listens for collected season points. The tests prepare
 * records directly inside World.Do and then make their claims through a connected client, so the
 * amounts and the handling of requests are covered together. The constructor and Dispose frame
 * each test with a world of its own.
 */
using Gridora.Server;
using Gridora.Tests.Server;
using Account = Gridora.Server.Player;

namespace Gridora.Tests.Rewards;

public sealed class PayoutTests : IDisposable
{
    readonly TestFolder configuration = new();
    readonly PointsCounter counter = new();
    readonly TestWorld test;

    public PayoutTests()
    {
        // The file has to exist before the world is created from its folder. Season 1 has
        // different amounts for a win, a touchdown and an assist, so a mixed-up deed changes the
        // sum. The two rank prizes are written in different forms, one as text and one as an
        // object.
        File.WriteAllText(Path.Combine(configuration.Path, "configuration.json"), """
            {"gameConfig": {
              "seasonTracks": [{"id": "0"}, {"id": "1", "matchWinPoints": 100, "touchdownScorePoints": 30, "assistPoints": 7}],
              "friendsTrackRanks": [{"rank": 1, "friends_num": 1, "prize": "wallet(hard_currency=5)"}, {"rank": 2, "friends_num": 2, "prize": {"xp": 9}}]
            }}
            """);
        test = new TestWorld(configuration.Path, feature: counter);
    }

    World World => test.World;

    public void Dispose()
    {
        // The world goes first, because its configuration lies in the folder that is deleted next.
        test.Dispose();
        configuration.Dispose();
    }

    [Fact]
    public async Task A_match_pays_for_the_deeds_of_the_plays_that_the_player_ran_in()
    {
        using var client = await test.Connect().Login();
        var me = client.Record.Id;
        var reward = World.Do(() =>
        {
            var (player, club) = (World.Records.Get<Account>(me), World.Records.Get<Club>(client.Team));
            var today = World.Records.Get<Match>(club.Match!);
            // The player is among the runners of each play, with one yard unless told otherwise.
            // Scorer, assist and blocker name who did the deed.
            Play Played(uint points, string scorer = "", string assist = "", string blocker = "", uint yards = 1) => new()
            {
                Id = "play",
                Home = new() { Runners = [new() { Id = me, Name = "", Yards = yards }] },
                Outcome = new("", true, points, 0, 0, scorer, assist, blocker, ""),
            };
            // The fixture decides the player's side, so the 9 points are given to that side to
            // make the match a win.
            var isHome = today.Fixture.Home == club.Id;
            var match = new Match
            {
                Id = today.Id,
                Fixture = today.Fixture,
                HomeScore = isHome ? 9u : 0,
                AwayScore = isHome ? 0 : 9u,
                Plays =
                [
                    Played(6, me), Played(8, me), Played(3, me), Played(7, "other", me), Played(0, "other", blocker: me), Played(0, me),
                    Played(0, "other", me), Played(6, me, yards: 0),
                ],
            };
            // The plays of 6 and 8 points are two touchdowns: 2 x 30 season points. The 3 is a
            // field goal, the 7 an assist, and the scoreless plays give a block and a miss.
            // Nothing is paid for an assist without points, nor for the last touchdown, in which
            // the player ran no yards.
            var made = MatchPayout.For(World, match, club, player);
            // Puts the reward into the player's box, where the collect request below finds it by
            // its id.
            RewardBox.Put(World, player, made);
            return made;
        });

        Assert.Equal(
            [
                "MatchReward xp 40", "GameWin energy 10", "GameWin season_track_points 100", "Touchdown energy 6", "Touchdown season_track_points 60",
                "FieldGoal energy 2", "Assist xp 10", "Assist season_track_points 7", "Block xp 10", "Miss xp 3",
            ],
            reward.Match.Rewards.Reverse().Select(line => $"{line.Type} {line.Resource.ProductId} {line.Resource.Amount}"));

        // The connection is cut before the reply is read, and the next one asks again.
        var collect = new FromClient { CollectRewardRequest = new() { RewardId = reward.Id } };
        await client.Send(collect);
        client.Dispose();
        // The old token leads back to the same account, so the repeated request meets a reward
        // that may already be paid.
        using var again = await test.Connect().Login(client.Token);
        await again.Ask(collect, answer => answer.CollectRewardResponse);
        // The experience lines add up to 40 + 10 + 10 + 3 = 63. A second payment would show 126.
        Assert.Equal(63u, World.Do(() => World.Records.Get<Account>(me).Goods["xp"]));
        // The season points 100 + 60 + 7 arrive as a single event for season 1. A repeated collect
        // would add a second entry to the list.
        Assert.Equal([("1", 167)], counter.Collected);
    }

    [Fact]
    public async Task Changing_clubs_does_not_renew_the_live_reward()
    {
        using var client = await test.Connect().Login();
        async Task<bool> Collect()
        {
            // The match is looked up anew at each call, so after the change of clubs the request
            // names the new club's match.
            var match = World.Do(() => World.Records.Get<Club>(World.Records.Get<Account>(client.Record.Id).ClubId!).Match);
            var reply = await client.Ask(new() { CollectLiveRewardRequest = new() { MatchId = match } }, answer => answer.CollectRewardResponse);
            return reply.Result == CollectRewardResponse.Types.Result.Success;
        }

        test.Advance(TimeSpan.FromMinutes(3));
        Assert.True(await Collect());
        World.Do(() =>
        {
            var own = World.Records.Get<Club>(client.Team);
            // Picks a club that plays in a different match. A check that merely remembered the
            // match id would let the second claim through.
            World.Records.Get<Account>(client.Record.Id).ClubId = World.Records.Where<Club>(club => club.Match != own.Match).First().Id;
        });
        Assert.False(await Collect());
        // One match day later the claim succeeds again, which shows that the refusal was bound to
        // the day and not to the player for good.
        test.Advance(World.Options.MatchDay);
        Assert.True(await Collect());
    }

    [Fact]
    public async Task A_friend_counts_once_and_a_reached_rank_pays_once()
    {
        using var client = await test.Connect().Login();
        Task<FriendsTrackClaimResponse> Claim(uint rank) =>
            client.Ask(new() { FriendsTrackClaimRequest = new() { Prize = new() { Rank = rank } } }, answer => answer.FriendsTrackClaimResponse);
        World.Do(() =>
        {
            var (player, friend) = (World.Records.Get<Account>(client.Record.Id), World.Records.Where<Account>(other => other.IsBot).First());
            // The same friend is added twice and the player once as their own friend. Just one of
            // the three may count.
            foreach (var referred in new[] { friend, friend, player })
                FriendsTrack.AddFriend(World, player, referred);
        });

        Assert.Equal(1u, (await client.Next(message => message.Notification?.FriendsTrackBonus)).Prize.Rank);
        // Rank 2 needs two friends and the track stands at one, so the claim comes back without a
        // response.
        Assert.Null((await Claim(2)).Response);
        var paid = (await Claim(1)).Response;
        Assert.Equal((5, 1u), ((int)paid.Success.Updates.Single().DeltaAmount, paid.TrackState.Points));
        Assert.Null((await Claim(1)).Response);
        // The notice of the reached rank must leave the inbox with the payment, or it would be
        // offered again at the next login.
        Assert.DoesNotContain(World.Do(() => World.Records.Get<Account>(client.Record.Id).Inbox), entry => entry.FriendsTrackBonus is not null);
    }

    sealed class PointsCounter : Feature
    {
        public List<(string Season, int Points)> Collected { get; } = [];

        /// <summary>
        /// Keeps each event as an entry of its own, so that a test sees the number of payments as
        /// well as their sum.
        /// </summary>
        public override void Register(Registry registry) => registry.On<SeasonPointsCollected>((_, paid) => Collected.Add((paid.SeasonId, paid.Points)));
    }
}
