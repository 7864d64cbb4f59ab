/*
 * Builds a reward of a requested kind without storing or sending it; the switchboard passes the
 * result to RewardBox.Put. League, cup, career and match rewards come from the same builders as
 * the real payouts, so a change there shows here too. Training rewards are put together here from
 * fixed goods.
 */
using Position = Gridora.CupRewards.Types.Position;
using TrainingType = Gridora.TrainingRewards.Types.RewardType;

namespace Gridora.Server;

/// <summary>Rewards that the switchboard gives without the event that earns them.</summary>
static class SampleRewards
{
    public const string Kinds = "match, league, cup, career, training, tier-closed, tier-passed";

    /// <summary>Null for an unknown kind or a player without a club. A match reward repeats that of the club's last match.</summary>
    public static Reward? Make(World world, Player player, string kind, int place)
    {
        // Places count from 1. The cup kind subtracts 1 and others cast the place to uint, so zero
        // and negative values are turned away first.
        if (player.ClubId == null || place < 1)
            return null;
        var club = world.Records.Get<Club>(player.ClubId);
        // A club without results fails the guard on "match" and falls through to null. For the
        // cup, place 1 becomes position 0, and high places are held at RoundOf16.
        return kind switch
        {
            "match" when club.Results is [.., var last] => MatchPayout.For(world, world.Records.Get<Match>(last), club, player),
            "league" => SeasonPayout.League(world, club, place, Leagues.NextDivision(world, club.Division, place)),
            "cup" => CupPayout.For(club, world.Random.NextId(), ((Position)Math.Min(place - 1, (int)Position.RoundOf16), 10)),
            "career" => SeasonPayout.Career(Seasons.Now(world), club, Competition.League, place),
            "training" => Training(world, TrainingType.EventClosed, place, (Products.Energy, 20), (Products.Experience, 50), (Products.Gold, 2)),
            "tier-closed" => Training(world, TrainingType.TierClosed, place, (Products.Energy, 10)),
            "tier-passed" => Training(world, TrainingType.TierPassed, place, (SeasonPoints.Product, 20)),
            _ => null,
        };
    }

    /// <summary>
    /// The season id is empty when no pass season is active.
    /// </summary>
    static Reward Training(World world, TrainingType type, int place, params (string Product, uint Amount)[] goods) => new()
    {
        Training = new()
        {
            RewardType = type,
            EventId = world.Random.NextId(),
            SeasonId = PassSeason.Active(world)?.Id ?? "",
            ExpMultiplierPercentage = 100,
            Result = new() { PositionInBoard = (uint)place, Tier = 1 },
            Rewards = { goods.Select(good => new RewardResource { ProductId = good.Product, Amount = good.Amount }) },
        },
    };
}
