/*
 * Keeps club histories and player careers up to date after two events, the end of a season and a
 * player's departure. OnSeasonEnded records the club and then its members, through the two
 * overloads of Record; OnClubLeft records only the leaver, without a result. A player's share is
 * the growth of Player.Points since RecordedPoints, so Record moves that mark once the spell is
 * computed. Trophies are counted in the same step, from the places in the result.
 */
namespace Gridora.Server;

/// <summary>Writes the histories of clubs and the careers of players.</summary>
static class SeasonRecords
{
    const int MaxSeasons = 30;

    public static ClubHistory HistoryOf(World world, string clubId) =>
        world.Records.GetOrAdd<ClubHistory>(clubId);

    /// <summary>The divisions are ranked one after another.</summary>
    public static int WorldRank(this ClubSeason season) => (int)(season.Division - 1) * Leagues.Size + season.Place;

    public static IEnumerable<(string Competition, int Place)> TrophiesOf(World world, ClubSeason? season)
    {
        var places = world.Content.General.Int("placementsForTrophy", 3);
        // A null season or cup place makes its comparison false, so it yields no trophy. With a
        // limit of 3, place 3 counts and place 4 does not.
        if (season?.Place <= places)
            yield return (Competition.League.Name, season.Place);
        if (season?.CupPlace <= places)
            yield return (Competition.Cup.Name, season.CupPlace.Value);
    }

    public static void OnSeasonEnded(World world, SeasonEnded ended)
    {
        foreach (var (club, place, _) in ended.Placements)
        {
            // The club must still be in the division just played, because the result and its
            // trophies are filed under that number.
            var result = new ClubSeason(ended.Season.Number, club.Division, place, Cups.PlaceOf(world, ended.Season, club));
            Record(world, club, result);
            // A member who does not count as being in the season still gets the spell and its
            // points, but no result and so no trophies.
            foreach (var member in club.Members.Select(world.Records.Get<Player>))
                Record(world, member, club, result.Season, Participation.IsInSeason(world, club, member) ? result : null);
        }
    }

    /// <summary>The points scored so far stay with the old club; its trophies are won without the player.</summary>
    public static void OnClubLeft(World world, ClubLeft left)
    {
        // A player without a career counts as having 0 points recorded. If nothing was scored
        // since the last record, no spell is written.
        if (left.Player.Points > (world.Records.Find<PlayerCareer>(left.Player.Id)?.RecordedPoints ?? 0))
            Record(world, left.Player, left.Club, Seasons.Now(world).Number, result: null);
    }

    public static void Record(World world, Club club, ClubSeason result)
    {
        var history = HistoryOf(world, club.Id);
        history.Seasons = [.. history.Seasons.TakeLast(MaxSeasons - 1), result];
        Award(world, history.Trophies, result);
    }

    public static void Record(World world, Player player, Club club, int season, ClubSeason? result)
    {
        var career = world.StateOf<PlayerCareer>(player);
        // WithCurrentSpell reads RecordedPoints, so the next line may move it only afterwards. In
        // the other order the spell would gain 0 points.
        career.Seasons = [.. WithCurrentSpell(career, player, club, season, result).TakeLast(MaxSeasons)];
        career.RecordedPoints = player.Points;
        if (result != null)
            Award(world, career.Trophies, result);
    }

    /// <summary>The recorded seasons, then the spell with this club, merged with an earlier one there in the same season.</summary>
    public static IEnumerable<CareerSeason> WithCurrentSpell(PlayerCareer career, Player player, Club club, int season, ClubSeason? result)
    {
        var earlier = career.Seasons.Find(spell => spell.Season == season && spell.ClubId == club.Id);
        // With Points at 500, RecordedPoints at 420 and an earlier spell of 30 points here this
        // season, the merged spell gets 80 + 30 = 110.
        var points = (uint)(player.Points - career.RecordedPoints) + (earlier?.Points ?? 0);
        return career.Seasons.Where(spell => spell != earlier)
            .Append(new(season, club.Id, club.Name, club.Crest, result?.Division ?? club.Division, points, result));
    }

    static void Award(World world, List<TrophyCount> counts, ClubSeason result)
    {
        foreach (var (competition, place) in TrophiesOf(world, result))
        {
            // The season is not part of the key, so repeating a place in the same division and
            // competition raises a count instead of adding an entry.
            var index = counts.FindIndex(known => (known.Division, known.Competition, known.Place) == (result.Division, competition, place));
            if (index < 0)
                counts.Add(new(result.Division, competition, place, 1));
            else
                counts[index] = counts[index] with { Count = counts[index].Count + 1 };
        }
    }
}
