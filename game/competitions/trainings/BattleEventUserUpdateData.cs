using Varnu.BattleEvents;

namespace Gridora.Competitions;

/// <summary>A player has gained yards. Lists the leaderboard places that changed, the lowest place first.</summary>
public sealed record BattleEventUserUpdateData(string Id, uint Score, IReadOnlyList<(int Place, TrainingRankedUserData User)> BoardUpdateRankItems)
{
    /// <summary>The server sends the items from top to bottom; its start index is the place of the last item.</summary>
    public static BattleEventUserUpdateData Read(UserUpdate update)
    {
        var last = (int)(update.BoardUpdate?.StartIndex ?? 0);
        var items = update.BoardUpdate?.RankItems.Reverse().Select((item, i) => (last - i, new TrainingRankedUserData(item))) ?? [];
        return new(update.UserId, update.Score, [.. items]);
    }
}
