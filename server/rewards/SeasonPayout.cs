/*
 * Pays a club's members when a season ends. Give selects the humans, then puts one league reward,
 * one career reward and, if the club was in the cup, a second career reward into each one's box.
 * League and Career only build rewards, which lets SampleRewards use them as well.
 */
namespace Gridora.Server;

/// <summary>Season rewards for the human members who took part in it, by their club's places.</summary>
static class SeasonPayout
{
    /// <summary>Experience for places that win no gold.</summary>
    const int Consolation = 40;

    /// <param name="to">The division that the club plays in next.</param>
    public static void Give(World world, Season season, Club club, int place, uint to)
    {
        // A player must have been seen since the season began or be online now, and must also pass
        // the participation check.
        var humans = club.Members.Select(world.Records.Get<Player>)
            .Where(player => !player.IsBot && (player.LastSeen >= season.Start || Presence.IsOnline(world, player))
                && Participation.IsInSeason(world, club, player)).ToList();
        if (humans.Count == 0)
            return;

        // Looked up once per club, and only when somebody is to be paid. Null means that the club
        // did not qualify, so the cup reward is left out.
        var cupPlace = Cups.PlaceOf(world, season, club);
        foreach (var player in humans)
        {
            RewardBox.Put(world, player, League(world, club, place, to));
            RewardBox.Put(world, player, Career(season, club, Competition.League, place));
            if (cupPlace != null)
                RewardBox.Put(world, player, Career(season, club, Competition.Cup, cupPlace.Value));
        }
    }

    public static Reward League(World world, Club club, int place, uint to)
    {
        // The prize depends on the division just played, the bonus on the next one. The club must
        // therefore still hold its old division here, or From would be wrong too. If the place
        // wins no gold, the prize is 40 experience; a bonus of 0 is dropped from the list.
        var gold = world.Content.PlacementPrize(club.Division, place);
        var prize = gold > 0 ? (Products.Gold, gold) : (Products.Experience, Consolation);
        return new()
        {
            League = new()
            {
                Position = (uint)place,
                Division = new() { From = club.Division, To = to },
                LeagueId = Competition.League.IdFor(club),
                Team = new() { Id = club.Id, Name = club.Name, Logo = club.Logo },
                Rewards = { new[] { prize, world.Content.Bonus(to, "seasonbonus") }.Select(Resource).Where(line => line.Amount > 0) },
            },
        };
    }

    /// <summary>
    /// The goods are the same 40 experience for every place and competition; the place is only
    /// reported.
    /// </summary>
    public static Reward Career(Season season, Club club, Competition competition, int place) => new()
    {
        Career = new()
        {
            League = competition.Name,
            LeagueId = competition.IdFor(club),
            Season = (uint)season.Number,
            Position = (uint)place,
            Division = club.Division,
            Team = new() { Id = club.Id, Name = club.Name, Logo = club.Logo },
            Rewards = { Resource((Products.Experience, Consolation)) },
        },
    };

    static RewardResource Resource((string Product, int Amount) good) => new() { ProductId = good.Product, Amount = (uint)good.Amount };
}
