using Varnu.BattleEvents;

namespace Gridora.Competitions;

/// <summary>A training goes on, or has ended for the player.</summary>
public sealed record BattleEventUpdateData(string EventId, bool IsEnded);

/// <summary>A stadium has closed.</summary>
public sealed record BattleEventTierUpdateData(uint Tier);

/// <summary>Somebody has gained yards, and these places of the board have changed, the last of them first.</summary>
public sealed record BattleEventUserUpdateData(string Id, uint Score, IReadOnlyList<(int Place, TrainingRankedUserData User)> BoardUpdateRankItems)
{
    /// <summary>The server gives the number of the last place, and the places in their order.</summary>
    public static BattleEventUserUpdateData Read(UserUpdate update)
    {
        var last = (int)(update.BoardUpdate?.StartIndex ?? 0);
        var items = update.BoardUpdate?.RankItems.Reverse().Select((item, i) => (last - i, new TrainingRankedUserData(item))) ?? [];
        return new(update.UserId, update.Score, [.. items]);
    }
}
