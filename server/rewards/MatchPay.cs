/*
 * Pays both sides of a match from one fixed table. The public Give runs the private one once per
 * club with the scores swapped, so that each run sees its own club's score first. Members who are
 * bots or were not there are skipped before anything is counted; the others get one reward through
 * RewardBox.
 */
using Line = Gridora.MatchRewards.Types.Reward;
using PayType = Gridora.MatchRewards.Types.Reward.Types.Type;

namespace Gridora.Server;

/// <summary>What a match brings the people who were there.</summary>
static class MatchPay
{
    static readonly (PayType For, string Product, uint Amount)[] Pay =
    [
        (PayType.MatchReward, Products.Experience, 40),
        (PayType.GameWin, Products.Energy, 10),
    ];

    public static void Give(World world, Match match)
    {
        Give(world, match, match.Fixture.Home!, match.HomeScore, match.AwayScore);
        Give(world, match, match.Fixture.Away!, match.AwayScore, match.HomeScore);
    }

    static void Give(World world, Match match, string clubId, uint scored, uint taken)
    {
        var club = world.Records.Get<Club>(clubId);
        foreach (var player in club.Members.Select(world.Records.Get<Player>))
        {
            if (player.IsBot || !WasThere(world, match, player)) continue;
            // A tie changes neither count.
            if (scored > taken) player.GamesWon++;
            else if (scored < taken) player.GamesLost++;

            var rewards = new MatchRewards { Match = match.Fixture.ToWire(world, club), TeamId = club.Id };
            // A 21 to 14 win gives two lines, 40 experience and 10 energy; a loss or a tie gives
            // only the experience.
            foreach (var (type, product, amount) in Pay)
                if (type != PayType.GameWin || scored > taken)
                    rewards.Rewards.Add(new Line { Type = type, Resource = new() { ProductId = product, Amount = amount } });
            RewardBox.Put(world, player, new() { Match = rewards });
        }
    }

    /// <summary>
    /// Being online at payment is enough. Otherwise the player must have gained yards as a runner,
    /// on either side of any play.
    /// </summary>
    static bool WasThere(World world, Match match, Player player) =>
        world.Online.ContainsKey(player.Id)
        || match.Plays.Any(play => play.Home.Runners.Concat(play.Away.Runners).Any(runner => runner.Id == player.Id && runner.Yards > 0));
}
