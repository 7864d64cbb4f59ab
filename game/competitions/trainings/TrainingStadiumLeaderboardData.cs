using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>A leaderboard separator that names a stadium.</summary>
public sealed class TrainingStadiumLeaderboardData(bool isAboveUserRank, string stadiumRank) : ListItemData
{
    public bool IsAboveUserRank => isAboveUserRank;

    public string StadiumRank => stadiumRank;
}
