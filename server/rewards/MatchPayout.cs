using Line = Gridora.MatchRewards.Types.Reward;
using PayType = Gridora.MatchRewards.Types.Reward.Types.Type;

namespace Gridora.Server;

/// <summary>Match rewards for the human members who took part or are online. Only those who took part share in a win.</summary>
static class MatchPayout
{
    /// <summary>What each deed in a play pays, and the season's column with its points. A stopped attack is a miss.</summary>
    static readonly (PayType Type, Func<Outcome, string?> Doer, string Product, int Amount, string PointsColumn)[] deeds =
    [
        (PayType.Touchdown, play => play.Points >= 6 ? play.Scorer : null, Products.Energy, 3, "touchdownScorePoints"),
        (PayType.FieldGoal, play => play.Points is > 0 and < 6 ? play.Scorer : null, Products.Energy, 2, "fieldGoalScorePoints"),
        (PayType.Assist, play => play.Points > 0 ? play.Assist : null, Products.Experience, 10, "assistPoints"),
        (PayType.Block, play => play.Points == 0 ? play.Blocker : null, Products.Experience, 10, "blockPoints"),
        (PayType.Miss, play => play.Points == 0 ? play.Scorer : null, Products.Experience, 3, "missPoints"),
    ];

    public static void Give(World world, Match match)
    {
        foreach (var club in match.Fixture.ClubIds.Select(world.Records.Get<Club>))
            foreach (var player in club.Members.Select(world.Records.Get<Player>))
                Give(world, match, club, player);
    }

    /// <summary>The reward of one member. Only plays in which the player gained yards count, not those merely owned.</summary>
    public static Reward For(World world, Match match, Club club, Player player)
    {
        var season = SeasonPoints.RunningSeason(world, player);
        var rewards = new MatchRewards { Match = match.Fixture.ToWire(world, club), TeamId = club.Id, SeasonId = season?.Id ?? "" };
        void Pay(PayType type, string product, int amount)
        {
            // The client shows the lines from last to first.
            if (amount > 0)
                rewards.Rewards.Insert(0, new Line { Type = type, Resource = new() { ProductId = product, Amount = (uint)amount } });
        }

        Pay(PayType.MatchReward, Products.Experience, 40);
        var (scored, taken) = Scores(match, club);
        if (scored > taken && Participation.IsInMatch(world, match, club, player))
        {
            Pay(PayType.GameWin, Products.Energy, 10);
            Pay(PayType.GameWin, SeasonPoints.Product, season?.Row.Int("matchWinPoints") ?? 0);
        }
        var outcomes = match.Plays.Where(play => Participation.HasRun(match, play, club, player)).Select(play => play.Outcome).OfType<Outcome>().ToList();
        foreach (var deed in deeds)
        {
            var count = outcomes.Count(outcome => deed.Doer(outcome) == player.Id);
            Pay(deed.Type, deed.Product, count * deed.Amount);
            Pay(deed.Type, SeasonPoints.Product, count * season?.Row.Int(deed.PointsColumn) ?? 0);
        }
        var bonus = world.Content.Bonus(club.Division, "matchbonus");
        Pay(PayType.Division, bonus.Product, bonus.Amount);
        return new() { Match = rewards };
    }

    static void Give(World world, Match match, Club club, Player player)
    {
        var (scored, taken) = Scores(match, club);
        // Bots get no rewards, but their cards show statistics too.
        if (Participation.IsInMatch(world, match, club, player))
        {
            if (scored > taken)
                player.GamesWon++;
            else if (scored < taken)
                player.GamesLost++;
        }
        else if (!world.Online.ContainsKey(player.Id))
            return;

        if (!player.IsBot)
            RewardBox.Put(world, player, For(world, match, club, player));
    }

    static (uint Scored, uint Taken) Scores(Match match, Club club) =>
        club.Id == match.Fixture.Home ? (match.HomeScore, match.AwayScore) : (match.AwayScore, match.HomeScore);
}
