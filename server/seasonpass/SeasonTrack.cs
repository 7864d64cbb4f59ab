/*
 * Reports a player's season pass, books points and gold passes, and pays out prizes. The progress
 * is changed only through PassProgress.Of, which first brings it to the calendar's current season.
 * A claim passes the checks of ClaimableGoods, then gives yards to a match, records the prize and
 * pays the rest into the wallet, in this order.
 */
using Varnu.Lobby;

namespace Gridora.Server;

/// <summary>The rules of the season pass: points, claims and the gold pass.</summary>
static class SeasonTrack
{
    /// <summary>The product type of the gold pass in the shop's catalogue.</summary>
    public const string GoldPassType = "type_season_pass";

    public static FromServer Status(World world, Player player) => new() { SeasonTrackResponse = new() { Response = new() { SeasonStates = { States(world, player) } } } };

    /// <summary>Points of a season that is over are lost.</summary>
    public static void AddPoints(World world, Player player, string seasonId, int points)
    {
        // Only the id is compared, not the status, so points that carry the current season's id
        // still count during its extension.
        if (PassSeason.Current(world)?.Id == seasonId)
            PassProgress.Of(world, player).Points += points;
    }

    /// <summary>
    /// The switch to the current season comes before the increment. The other way round, a pass
    /// bought as the first act in a new season would be used up by that switch.
    /// </summary>
    public static void GiveGoldPass(World world, Player player) => PassProgress.Of(world, player).GoldPasses++;

    /// <summary>The factor of the player's energy refill: above 1 with the gold pass of an active season.</summary>
    public static int RefillMultiplier(World world, Player player) =>
        world.Records.Find<PassProgress>(player.Id) is { GoldPasses: > 0 } && PassProgress.Of(world, player).GoldPasses > 0 && PassSeason.Active(world) is { } season
            ? Math.Max(1, season.Row.Int("energyRefillMultiplier", 1))
            : 1;

    public static SeasonTrackClaimResponse Claim(World world, Player player, SeasonTrackClaimRequest request)
    {
        // Splits the goods into yards, under true, and wallet goods, under false. A key without
        // goods gives an empty sequence, so the sum below is then 0.
        var goods = ClaimableGoods(world, player, request.Prize).ToLookup(good => good.Product == Spins.Yards);
        var yards = (uint)goods[true].Sum(good => good.Amount);
        // This runs before anything is recorded, so a refused contribution leaves the prize
        // claimable. A prize without yards skips the match check and needs no match id.
        if (goods.Count == 0 || (yards > 0 && !Matches.ContributeToNextPlay(world, player, Matches.Read(world, request.MatchId), yards)))
            return new() { Failure = STFailure.NotEligible };

        PassProgress.Of(world, player).Claimed.Add(new() { Type = request.Prize.Type, Rank = request.Prize.Rank });
        var level = player.Level;
        // ForLevel has converted all goods before the wallet changes, so percentages refer to the
        // level before the payment: 25 at a LevelExperience of 400 gives 100 experience.
        var updates = Wallet.Change(world, player, [.. goods[false].Select(good => ForLevel(player, good))]);
        if (player.Level > level)
            updates.Context = WalletUpdates.Types.Context.LevelUp;
        return new() { Response = new() { Success = updates, SeasonStates = { States(world, player) } } };
    }

    /// <summary>The current season, and during its extension also the coming one.</summary>
    static IEnumerable<STState> States(World world, Player player)
    {
        if (PassSeason.Current(world) is not { } season)
            yield break;

        var (calendar, progress) = (PassCalendar.Of(world), PassProgress.Of(world, player));
        ulong Until(DateTimeOffset time) => (ulong)time.SecondsFrom(world.Now);
        yield return new()
        {
            Id = season.Id,
            Status = season.Status,
            Points = (uint)progress.Points,
            ClaimedPrizes = { progress.Claimed },
            PremiumUser = progress.GoldPasses > 0,
            SecondsToStart = Until(calendar.Start),
            SecondsToEnd = Until(calendar.End),
            SecondsToEndExtended = Until(calendar.NextStart),
        };
        // Ten hours before season 4 starts, for example, season 3 is followed by a second state
        // with id "4" and those ten hours as its time to start.
        if (season.Status == STStatus.Extended)
            yield return new() { Id = $"{calendar.Number + 1}", Status = STStatus.ComingSoon, SecondsToStart = Until(calendar.NextStart) };
    }

    /// <summary>Empty unless the player may claim the prize now.</summary>
    static IReadOnlyList<(string Product, int Amount)> ClaimableGoods(World world, Player player, STPrize? prize)
    {
        if (prize == null || PassSeason.Current(world) is not { Status: not STStatus.ComingSoon } season || !season.IsUnlockedFor(player))
            return [];

        var progress = PassProgress.Of(world, player);
        // Points are a threshold and are not spent: 120 points are enough for both a rank at 50
        // and one at 100.
        if (season.Rank(world.Content, prize.Rank) is not { } rank || progress.Points < rank.Int("points"))
            return [];
        // Rank and type must both match, so the free and the premium prize of one rank are claimed
        // separately.
        if (progress.Claimed.Exists(claimed => claimed.Rank == prize.Rank && claimed.Type == prize.Type))
            return [];
        return prize.Type switch
        {
            STType.Free => rank.Prizes("freePrize"),
            STType.Premium when progress.GoldPasses > 0 => rank.Prizes("premiumPrize"),
            _ => [],
        };
    }

    /// <summary>The sheet gives experience as a percentage of the player's current level.</summary>
    static (string Product, int Amount) ForLevel(Player player, (string Product, int Amount) good) =>
        good.Product.Contains("xp") || good.Product.Contains("level") ? (Products.Experience, (int)((long)player.LevelExperience * good.Amount / 100)) : good;
}
