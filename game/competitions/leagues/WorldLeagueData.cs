using Gridora.Player;
using Varnu.Tournaments;
using Info = Varnu.Tournaments.LeagueInfo.InfoOneofCase;

namespace Gridora.Competitions;

/// <summary>The team's rank among all teams and within its division. Not a competition of its own.</summary>
public sealed class WorldLeagueData : LeagueData
{
    public const string WorldTitle = "leagues_worldranking";
    public const string DivisionsTitle = "leagues_divisionranking";
    public const Info DivisionsHeaderId = Info.CurrentRanking;

    public WorldLeagueData(League league) : base(league)
    {
        // Each player has one world ranking, which is looked up by the player's id.
        Id = PlayerData.UserInfo.UserId;
        var ranking = league.LeagueInfo.WorldRanking;
        WorldRankings = [.. ranking.WorldRanking.Select(rank => new CompetitionWorldData(rank))];
        DivisionRankings = [.. ranking.DivisionRanking.Select(rank => new CompetitionDivisionData(rank))];
        ReigningRankings = [.. ranking.ReigningChampions.Select(rank => new CompetitionReigningData(rank))];
        WorldRank = ranking.TeamWorldRank?.Rank_ ?? 0;
        DivisionRank = ranking.TeamDivisionRank?.Rank_ ?? 0;
    }

    public List<CompetitionWorldData> WorldRankings { get; private set; }

    public List<CompetitionDivisionData> DivisionRankings { get; private set; }

    public List<CompetitionReigningData> ReigningRankings { get; }

    public uint WorldRank { get; private set; }

    public uint DivisionRank { get; private set; }

    /// <summary>The server sends no such rank; the list of champions always starts at the top.</summary>
    public uint ReigningRank => 1;

    protected override string NameReplacement => "rankings_world";

    /// <summary>Applies the values that the update contains and keeps the rest. False if it contains none.</summary>
    public bool UpdateData(LeagueEvent.Types.ScoreboardRegistered update)
    {
        WorldRank = update.TeamWorldRank?.Rank_ ?? WorldRank;
        DivisionRank = update.TeamDivisionRank?.Rank_ ?? DivisionRank;
        if (update.WorldRanking.Count > 0)
            WorldRankings = [.. update.WorldRanking.Select(rank => new CompetitionWorldData(rank))];
        if (update.DivisionRanking.Count > 0)
            DivisionRankings = [.. update.DivisionRanking.Select(rank => new CompetitionDivisionData(rank))];
        return update is not { TeamWorldRank: null, TeamDivisionRank: null, WorldRanking.Count: 0, DivisionRanking.Count: 0 };
    }
}
