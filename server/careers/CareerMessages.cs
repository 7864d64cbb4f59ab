/*
 * Builds the replies about careers, trophies, club histories and halls of fame from the
 * PlayerCareer and ClubHistory records. Seasons are stored oldest first, so the lists of them are
 * reversed. Trophy counts go through ByDivision, which makes one group per division, and mostly
 * get their keys from TrophyId. A missing record is treated as an empty one.
 */
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Converts careers and club histories to protocol messages. An unknown id gets an empty one.</summary>
static class CareerMessages
{
    const int TopPlayers = 3;

    /// <summary>Newest first, beginning with the running season.</summary>
    public static Careers Careers(World world, string playerId)
    {
        var careers = new Careers { PlayerId = playerId };
        if (world.Records.Find<Player>(playerId) is not { } player)
            return careers;

        // The substitute career serves this reply and is not added to the records here.
        var career = world.Records.Find<PlayerCareer>(playerId) ?? new() { Id = playerId };
        // The running season has no final place yet, hence the null result. A player without a
        // club gets just the stored seasons.
        var spells = player.ClubId is { } clubId
            ? SeasonRecords.WithCurrentSpell(career, player, world.Records.Get<Club>(clubId), Seasons.Now(world).Number, result: null)
            : career.Seasons;
        // Club name and crest come from the spell and not from the club's record.
        careers.Entries.AddRange(spells.Reverse().Select(spell => new Career
        {
            PlayerId = playerId,
            Season = (uint)spell.Season,
            Team = new() { Id = spell.ClubId, Name = spell.ClubName, Logo = new() { Bg = spell.Crest, Fg = spell.Crest } },
            Division = spell.Division,
            PointsScored = spell.Points,
            // Unlike the other trophy ids, these end with the place even if it is the first.
            Trophies = { SeasonRecords.TrophiesOf(world, spell.Result).Select(trophy => $"{trophy.Competition}_{trophy.Place}") },
        }));
        return careers;
    }

    /// <summary>
    /// ToDictionary throws on a duplicate key, so a career must hold one TrophyCount per division,
    /// competition and place, with repeated wins in its Count. The hall of fame needs the same of a
    /// club's trophies.
    /// </summary>
    public static Trophies Trophies(World world, string playerId) => new()
    {
        PlayerId = playerId,
        Entries =
        {
            ByDivision(world.Records.Find<PlayerCareer>(playerId)?.Trophies).Select(division => new Trophy
            {
                PlayerId = playerId,
                Division = division.Key,
                Data = { division.ToDictionary(trophy => TrophyId(trophy.Competition, trophy.Place), trophy => trophy.Count) },
            }),
        },
    };

    /// <summary>
    /// Adds up the counts, not the entries: a first place reached twice and a third place reached
    /// once give 3.
    /// </summary>
    public static ulong TrophiesWon(World world, Player player) =>
        (ulong)(world.Records.Find<PlayerCareer>(player.Id)?.Trophies.Sum(trophy => trophy.Count) ?? 0);

    /// <summary>Newest first.</summary>
    public static Histories Histories(World world, string clubId) => new()
    {
        TeamId = clubId,
        Data =
        {
            Enumerable.Reverse(world.Records.Find<ClubHistory>(clubId)?.Seasons ?? []).Select(season => new History
            {
                TeamId = clubId,
                Season = (uint)season.Season,
                Division = season.Division,
                LeagueRanking = (uint)season.Place,
                WorldRanking = (ulong)season.WorldRank(),
                Trophies = { SeasonRecords.TrophiesOf(world, season).Select(trophy => TrophyId(trophy.Competition, trophy.Place)) },
            }),
        },
    };

    public static HallOfFame HallOfFame(World world, string clubId, Player viewer)
    {
        var members = (world.Records.Find<Club>(clubId)?.Members ?? []).Select(world.Records.Get<Player>);
        // Yards decide between equal points: (21, 300) comes before (21, 250), and both before
        // (14, 900). Members without points are left out, so there can be fewer than three.
        var best = members.Where(member => member.Points > 0).OrderByDescending(member => (member.Points, member.Yards)).Take(TopPlayers);
        return new()
        {
            TeamId = clubId,
            Header = new() { Players = { best.Select(member => member.Statistics(world, viewer)) } },
            Achievements =
            {
                ByDivision(world.Records.Find<ClubHistory>(clubId)?.Trophies).Select(division => new HallOfFame.Types.Achievements
                {
                    Division = division.Key,
                    Trophies = { division.ToDictionary(trophy => TrophyId(trophy.Competition, trophy.Place), trophy => (ulong)trophy.Count) },
                }),
            },
        };
    }

    static IEnumerable<IGrouping<uint, TrophyCount>> ByDivision(List<TrophyCount>? trophies) =>
        (trophies ?? []).GroupBy(trophy => trophy.Division).OrderBy(division => division.Key);

    /// <summary>
    /// A first place is the bare competition: "cup" for place 1, "cup_2" for place 2.
    /// </summary>
    static string TrophyId(string competition, int place) => place == 1 ? competition : $"{competition}_{place}";
}
