/*
 * Compares what four members of one club receive when the last match and the season end: one there
 * from the start, one who joins before the match, and two who join during it, of whom only the
 * runner gains yards. The test clock is moved from one joining to the next, so the order of the
 * steps is what sets the cases apart.
 */
using Gridora.Server;
using Account = Gridora.Server.Player;

namespace Gridora.Tests.Server;

public class ParticipationTests
{
    static readonly TimeSpan matchDay = TimeSpan.FromMinutes(2);

    [Fact]
    public async Task Newcomers_share_in_a_match_or_season_only_if_they_gained_yards_in_it()
    {
        using var test = new TestWorld(day: matchDay, silence: TimeSpan.FromDays(1));
        var world = test.World;
        using var member = await test.Connect().Login();
        async Task<TestClient> Join()
        {
            var client = await test.Connect().Login();
            await client.Send(new() { JoinTeamRequest = new() { TeamId = member.Team } });
            await client.ReceiveAll();
            return client;
        }
        // Sums a player up as reward kinds and whether trophies were won, such as "Win League
        // Career, True". A match reward with a GameWin line becomes "Win", other rewards show
        // their case.
        string ResultsOf(TestClient client) => world.Do(() =>
        {
            var player = world.Records.Get<Account>(client.Record.Id);
            Assert.Equal(member.Team, player.ClubId);
            var rewards = player.Rewards.Select(reward => reward.Match?.Rewards.Any(line => line.Type == MatchRewards.Types.Reward.Types.Type.GameWin) == true
                ? "Win" : $"{reward.RewardCase}");
            return $"{string.Join(' ', rewards.Distinct())}, {CareerMessages.TrophiesWon(world, player) > 0}";
        });

        test.Advance(matchDay * (Season.Calendar.Length - 1) + TimeSpan.FromSeconds(5));
        world.Do(() =>
        {
            // Rewards of earlier days would hide what the last day brings.
            world.Records.Get<Account>(member.Record.Id).Rewards.Clear();
            // With this lead the last day cannot change the first place.
            Leagues.Of(world, 10).Table.Single(row => row.ClubId == member.Team).Won = 50;
        });
        using var onLastDay = await Join();
        // The match begins half a minute after its day.
        test.Advance(TimeSpan.FromSeconds(60));
        using var duringMatch = await Join();
        using var runner = await Join();
        world.Do(() =>
        {
            // The runner differs from duringMatch only by these yards.
            var match = Matches.TodaysOf(world, member.Team)!;
            foreach (var play in match.Plays)
                Matches.Contribute(world, world.Records.Get<Account>(runner.Record.Id), match.Id, play.Id, 50_000);
        });
        // 5 + 60 + 60 seconds since the last day began, five more than its 120.
        test.Advance(matchDay - TimeSpan.FromSeconds(60));

        Assert.Equal("Win League Career, True", ResultsOf(member));
        Assert.Equal("Win, False", ResultsOf(onLastDay));
        Assert.Equal("Match, False", ResultsOf(duringMatch));
        Assert.Equal("Win League Career, True", ResultsOf(runner));
    }
}
