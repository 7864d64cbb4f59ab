using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Teams;

namespace Gridora.Competitions;

/// <summary>
/// Provides the divisions and the current division of the player's team. Remembers a promotion or relegation until it has been
/// shown to the player.
/// </summary>
public sealed class DivisionsManager : BaseManager
{
    int lastDivisionTier;
    int newDivisionTier;
    bool isChangeUnseen;

    /// <summary>The team that the last update was about, which the player may have left since.</summary>
    string? updatedTeamId;

    /// <summary>Whether the team has changed division and the player has not seen that yet.</summary>
    public bool IsDivisionChanged => isChangeUnseen && updatedTeamId == JoinedTeam?.Id;

    public static int TeamsPerDivision => ConfigurationManager.Handler<GenericsReader>().GetInt("maxTeamsPerDivision", 0);

    static IReadOnlyList<DivisionConfigData> Divisions => ConfigurationManager.Handler<DivisionsConfigurationReader>().DivisionConfigDataList;

    static TeamData? JoinedTeam => Managers.Get<TeamsManager>()?.JoinedTeam;

    static int CurrentTier => (int)(JoinedTeam?.Division ?? 0);

    protected override void OnStarted() => Network.SubscribeToResponse<DivisionUpdateMessage>(m =>
    {
        var update = m.TeamEvent.DivisionUpdate;
        (lastDivisionTier, newDivisionTier) = ((int)update.Old, (int)update.New);
        isChangeUnseen = IsDivisionChanged;
        updatedTeamId = JoinedTeam?.Id;
        CheckIfDivisionIsChanged();
    });

    /// <summary>Sets <see cref="IsDivisionChanged"/> if the last update from the server moved the team.</summary>
    public void CheckIfDivisionIsChanged() => isChangeUnseen |= lastDivisionTier != newDivisionTier;

    public int GetDivisionsCount() => Divisions.Count;

    /// <summary>Returns an empty division if the index is out of range.</summary>
    public DivisionConfigData GetDivisionData(int index) => Divisions.ElementAtOrDefault(index) ?? new DivisionConfigData();

    public DivisionConfigData GetCurrentDivisionData() => GetDivisionData(GetCurrentDivisionIndex());

    /// <summary>The tier of the lowest division; 0 until the divisions are loaded.</summary>
    public int GetLowerDivision() => Divisions.LastOrDefault()?.DivisionTier ?? 0;

    public DivisionData ConvertConfigToListData(int index) =>
        new(GetDivisionData(index), CurrentTier > 0 && GetDivisionData(index).DivisionTier == CurrentTier);

    /// <summary>The index of the team's division before the last change.</summary>
    public int GetLastDivisionIndex() => IndexOf(lastDivisionTier);

    public int GetCurrentDivisionIndex() => IndexOf(CurrentTier);

    /// <summary>Marks the division change as seen.</summary>
    public void OnDivisionPageUpdated() => isChangeUnseen = false;

    static int IndexOf(int tier)
    {
        for (var i = 0; i < Divisions.Count; i++)
            if (Divisions[i].DivisionTier == tier)
                return i;
        return 0;
    }
}
