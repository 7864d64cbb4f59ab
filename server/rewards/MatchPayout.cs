using Line = Gridora.MatchRewards.Types.Reward;
using PayType = Gridora.MatchRewards.Types.Reward.Types.Type;

namespace Gridora.Server;

/// <summary>Match rewards for the human members who took part.</summary>
static class MatchPayout
{
    public static void Give(World world, Match match)
    {
        Give(world, match, match.Fixture.Home!, match.HomeScore, match.AwayScore);
        Give(world, match, match.Fixture.Away!, match.AwayScore, match.HomeScore);
    }

    /// <summary>Human members who are online or gained yards in the match.</summary>
    public static IEnumerable<Player> Participants(World world, Match match, Club club) =>
        club.Members.Select(world.Records.Get<Player>).Where(player => !player.IsBot && WasThere(world, match, player)).ToList();

    static void Give(World world, Match match, string clubId, uint scored, uint taken)
    {
        var club = world.Records.Get<Club>(clubId);
        // Bots get no rewards, but their cards show statistics too.
        foreach (var player in club.Members.Select(world.Records.Get<Player>).Where(player => WasThere(world, match, player)))
        {
            if (scored > taken) player.GamesWon++;
            else if (scored < taken) player.GamesLost++;
        }

        foreach (var player in Participants(world, match, club))
        {
            var rewards = new MatchRewards { Match = match.Fixture.ToWire(world, club), TeamId = club.Id };
            void Pay(PayType type, (string Product, int Amount) good) =>
                rewards.Rewards.Add(new Line { Type = type, Resource = new() { ProductId = good.Product, Amount = (uint)good.Amount } });

            Pay(PayType.MatchReward, (Products.Experience, 40));
            if (scored > taken) Pay(PayType.GameWin, (Products.Energy, 10));
            Pay(PayType.Division, world.Content.Bonus(club.Division, "matchbonus"));
            RewardBox.Put(world, player, new() { Match = rewards });
        }
    }

    static bool WasThere(World world, Match match, Player player) =>
        world.Online.ContainsKey(player.Id)
        || match.Plays.Any(play => play.Home.Runners.Concat(play.Away.Runners).Any(runner => runner.Id == player.Id && runner.Yards > 0));
}
