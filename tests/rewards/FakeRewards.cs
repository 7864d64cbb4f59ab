/*
 * Builds reward messages for tests and sends them to the client through the fake server. Match,
 * League, Cup, Career and Training only create a reward; Push announces a single one, Fetch
 * answers with a list, and Reply settles a claim. The ids are derived from the arguments, so a
 * test can work out the one to pass to Reply: Match("m1") has the id "for m1". Match stores its
 * lines in reverse, so the message runs opposite to the order shown.
 */
using Gridora.Connection;
using Gridora.Tests.Player;
using LineType = Gridora.MatchRewards.Types.Reward.Types.Type;

namespace Gridora.Tests.Rewards;

/// <summary>Sample rewards of the club "herons", and the messages that deliver them.</summary>
static class FakeRewards
{
    public const string LeagueId = "main_league_herons";
    public const string CupId = "gridora_cup_herons";

    const string Name = "Saltmarsh Herons";

    /// <summary>
    /// Delivers one reward as news, outside any list that was asked for.
    /// </summary>
    public static void Push(Reward reward) => FakeServer.Send<UserRewardMessage>(new() { NewRewardUpdate = reward });

    /// <summary>
    /// Takes single rewards, a collection or nothing; with nothing it sends an empty list, as for a
    /// player with no rewards waiting.
    /// </summary>
    public static void Fetch(params IEnumerable<Reward> rewards) =>
        FakeServer.Send<GetUncollectedRewardMessage>(new() { GetUncollectedRewardsResponse = new() { Rewards = { rewards } } });

    /// <summary>
    /// The id must be that of the reward being claimed. With paid set to false the same answer
    /// reports a failure.
    /// </summary>
    public static void Reply(string rewardId, bool paid = true) => FakeServer.Send<CollectRewardMessage>(new()
    {
        CollectRewardResponse = new() { RewardId = rewardId, Result = paid ? CollectRewardResponse.Types.Result.Success : CollectRewardResponse.Types.Result.Failure },
    });

    /// <summary>The herons are the away team. The lines are given in the order in which they are shown.</summary>
    public static Reward Match(string id, uint scored = 24, uint taken = 17, params (LineType Type, string Product, uint Amount)[] lines) => new()
    {
        Id = $"for {id}",
        Match = new()
        {
            TeamId = "herons",
            Match = new()
            {
                Id = id,
                Team1 = new() { Id = "anvils", Name = "Quarry Anvils", Logo = new() { Bg = 7 } },
                Team2 = new() { Id = "herons", Name = Name, Logo = new() { Bg = 1 } },
                League = new() { Id = LeagueId, Name = "main_league", SingleRoundRobin = new() { Day = 7, Last = 9 } },
                Score = new() { Team1Score = taken, Team2Score = scored },
            },
            Rewards =
            {
                (lines.Length > 0 ? lines : [(LineType.MatchReward, "xp", 40)]).Reverse()
                    .Select(line => new MatchRewards.Types.Reward { Type = line.Type, Resource = Good(line.Product, line.Amount) }),
            },
        },
    };

    /// <summary>
    /// The id is fixed, so two of these in one list can't be told apart. Whether the place lies
    /// between from and to is up to the caller.
    /// </summary>
    public static Reward League(uint place, uint from, uint to) => new()
    {
        Id = "league",
        League = new()
        {
            LeagueId = LeagueId,
            Position = place,
            Division = new() { From = from, To = to },
            Team = new() { Id = "herons", Name = Name, Logo = new() { Bg = 1 } },
            Rewards = { Good("hard_currency", 9), Good("energy", 60) },
        },
    };

    /// <summary>
    /// The id follows the match, so several cup rewards need different match ids. Changing leagueId
    /// leaves the league name at "gridora_cup".
    /// </summary>
    public static Reward Cup(CupRewards.Types.Position position, string matchId = "cup match", string leagueId = CupId) => new()
    {
        Id = $"cup for {matchId}",
        Cup = new()
        {
            LeagueId = leagueId,
            League = "gridora_cup",
            MatchId = matchId,
            Position = position,
            Division = 3,
            Team = new() { Id = "herons", Name = Name, Logo = new() { Bg = 1 } },
            Rewards = { Good("hard_currency", 15) },
        },
    };

    /// <summary>
    /// The last argument is only a suffix of the id, to keep apart two rewards from the same
    /// league. The league id is built from the name: "main_league" gives "main_league_herons",
    /// equal to LeagueId.
    /// </summary>
    public static Reward Career(string league, uint place, string id = "") => new()
    {
        Id = $"career in {league}{id}",
        Career = new()
        {
            LeagueId = $"{league}_herons",
            League = league,
            Position = place,
            Division = 3,
            Team = new() { Id = "herons", Name = Name, Logo = new() { Bg = 1 } },
            Rewards = { Good("xp", 40) },
        },
    };

    /// <summary>
    /// The id is the name of the type, so two rewards of one type share it. Without goods the
    /// reward is empty.
    /// </summary>
    public static Reward Training(TrainingRewards.Types.RewardType type, params RewardResource[] goods) => new()
    {
        Id = $"{type}",
        Training = new() { RewardType = type, EventId = "camp", Result = new() { PositionInBoard = 22 }, Rewards = { goods } },
    };

    /// <summary>
    /// The product id goes in unchecked, so a test can also name a product that the client doesn't
    /// know.
    /// </summary>
    public static RewardResource Good(string product, uint amount) => new() { ProductId = product, Amount = amount };
}
