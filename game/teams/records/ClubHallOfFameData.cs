/*
 * Wraps a server reply for ClubHallOfFameManager, which uses IsEmpty and UpdateIsRequired to
 * decide whether to show it and whether to ask again.
 */
using Gridora.Core;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>A club's top players, and its trophies by division.</summary>
public sealed class ClubHallOfFameData(HallOfFame hall) : IDataUpdatable
{
    const float MaxAge = 600;

    public DateTime LastUpdate { get; set; } = DateTimeUtils.GetCurrentTime();

    public string TeamId { get; } = hall.TeamId;

    public ClubHallOfFameHeader Header { get; } = new(hall.Header);

    /// <summary>
    /// Divisions whose counts were all zero are left out.
    /// </summary>
    public List<ClubHallOfFameAchievement> Achievements { get; } =
        [.. hall.Achievements.Select(entry => new ClubHallOfFameAchievement(entry)).Where(achievement => achievement.GetTrophiesCount() > 0)];

    public bool IsEmpty => Header.Players.Count == 0 && Achievements.Count == 0;

    /// <summary>
    /// One empty list is enough here, while IsEmpty needs both: players without trophies are shown,
    /// yet requested again.
    /// </summary>
    public bool UpdateIsRequired() =>
        this.HasAge(MaxAge) || Header.Players.Count == 0 || Achievements.Count == 0;
}
