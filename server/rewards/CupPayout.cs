using DayType = Varnu.Tournaments.Day.Types.Type;
using Position = Gridora.CupRewards.Types.Position;

namespace Gridora.Server;

/// <summary>Cup rewards for the human members who took part. Later rounds pay more.</summary>
static class CupPayout
{
    /// <summary>For the winner of a round, and for the loser where the match decides a place.</summary>
    static readonly Dictionary<DayType, ((Position Position, int Gold) Winner, (Position Position, int Gold)? Loser)> prizes = new()
    {
        [DayType.RoundOf16] = ((Position.RoundOf16, 1), null),
        [DayType.QuarterFinal] = ((Position.Quarter, 2), null),
        [DayType.Semifinal] = ((Position.SemiFinals, 3), null),
        [DayType.FinalThirdPlace] = ((Position.Third, 6), (Position.Fourth, 4)),
        [DayType.Final] = ((Position.First, 15), (Position.Second, 10)),
    };

    public static void Give(World world, Match match)
    {
        if (!prizes.TryGetValue(match.Fixture.Type, out var pay))
            return;

        Give(world, match, match.Fixture.ClubId(match.HomeWon), pay.Winner);
        if (pay.Loser is { } place)
            Give(world, match, match.Fixture.ClubId(!match.HomeWon), place);
    }

    public static Reward For(Club club, string matchId, (Position Position, int Gold) pay) => new()
    {
        Cup = new()
        {
            Position = pay.Position,
            Qualified = true,
            LeagueId = Competition.Cup.IdFor(club),
            League = Competition.Cup.Name,
            MatchId = matchId,
            // Not the cup's, which is that of its upper division: all screens show a club's cups under its own division.
            Division = club.Division,
            Team = new() { Id = club.Id, Name = club.Name, Logo = club.Logo },
            Rewards = { new RewardResource { ProductId = Products.Gold, Amount = (uint)pay.Gold } },
        },
    };

    static void Give(World world, Match match, string clubId, (Position Position, int Gold) pay)
    {
        var club = world.Records.Get<Club>(clubId);
        foreach (var player in club.Members.Select(world.Records.Get<Player>))
            if (!player.IsBot && Participation.IsInMatch(world, match, club, player))
                RewardBox.Put(world, player, For(club, match.Id, pay));
    }
}
