/*
 * Carries one club's seasons as the argument of ClubHistoryManager.OnHistoriesUpdated.
 */
namespace Gridora.Teams;

public sealed record ClubHistories(string TeamId, List<ClubHistoryData> Histories);
