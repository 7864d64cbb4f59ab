using Line = Gridora.MatchRewards.Types.Reward;
using PayType = Gridora.MatchRewards.Types.Reward.Types.Type;

namespace Gridora.Server;

/// <summary>Match rewards for the human members who took part.</summary>
static class MatchPayout
{
    /// <summary>What each deed in a play pays, and the season's column with its points. A stopped attack is a miss.</summary>
    static readonly (PayType Type, Func<Outcome, string?> Doer, string Product, int Amount, string PointsColumn)[] Deeds =
    [
        (PayType.Touchdown, play => play.Points >= 6 ? play.Scorer : null, Products.Energy, 3, "touchdownScorePoints"),
        (PayType.FieldGoal, play => play.Points is > 0 and < 6 ? play.Scorer : null, Products.Energy, 2, "fieldGoalScorePoints"),
        (PayType.Assist, play => play.Points > 0 ? play.Assist : null, Products.Experience, 10, "assistPoints"),
        (PayType.Block, play => play.Points == 0 ? play.Blocker : null, Products.Experience, 10, "blockPoints"),
        (PayType.Miss, play => play.Points == 0 ? play.Scorer : null, Products.Experience, 3, "missPoints"),
    ];

    public static void Give(World world, Match match)
    {
        Give(world, match, match.Fixture.Home!, match.HomeScore, match.AwayScore);
        Give(world, match, match.Fixture.Away!, match.AwayScore, match.HomeScore);
    }

    /// <summary>Human members who are online or gained yards in the match.</summary>
    public static IEnumerable<Player> Participants(World world, Match match, Club club) =>
        club.Members.Select(world.Records.Get<Player>).Where(player => !player.IsBot && WasThere(world, match, player)).ToList();

    /// <summary>The reward of one member. Only plays in which the player gained yards count, not those merely owned.</summary>
    public static Reward For(World world, Match match, Club club, Player player)
    {
        var season = SeasonPoints.RunningSeason(world, player);
        var rewards = new MatchRewards { Match = match.Fixture.ToWire(world, club), TeamId = club.Id, SeasonId = season?.Id ?? "" };
        void Pay(PayType type, string product, int amount)
        {
            // The client shows the lines from last to first.
            if (amount > 0) rewards.Rewards.Insert(0, new Line { Type = type, Resource = new() { ProductId = product, Amount = (uint)amount } });
        }

        Pay(PayType.MatchReward, Products.Experience, 40);
        if (club.Id == match.Fixture.Home ? match.HomeScore > match.AwayScore : match.AwayScore > match.HomeScore)
        {
            Pay(PayType.GameWin, Products.Energy, 10);
            Pay(PayType.GameWin, SeasonPoints.Product, season?.Row.Int("matchWinPoints") ?? 0);
        }
        var outcomes = match.Plays.Where(play => HasRun(play, player)).Select(play => play.Outcome).OfType<Outcome>().ToList();
        foreach (var deed in Deeds)
        {
            var count = outcomes.Count(outcome => deed.Doer(outcome) == player.Id);
            Pay(deed.Type, deed.Product, count * deed.Amount);
            Pay(deed.Type, SeasonPoints.Product, count * season?.Row.Int(deed.PointsColumn) ?? 0);
        }
        var bonus = world.Content.Bonus(club.Division, "matchbonus");
        Pay(PayType.Division, bonus.Product, bonus.Amount);
        return new() { Match = rewards };
    }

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
            RewardBox.Put(world, player, For(world, match, club, player));
    }

    static bool WasThere(World world, Match match, Player player) =>
        world.Online.ContainsKey(player.Id) || match.Plays.Any(play => HasRun(play, player));

    static bool HasRun(Play play, Player player) =>
        play.Home.Runners.Concat(play.Away.Runners).Any(runner => runner.Id == player.Id && runner.Yards > 0);
}
