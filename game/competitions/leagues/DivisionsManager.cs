using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Teams;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>A division in the ladder of all divisions.</summary>
public sealed class DivisionData(DivisionConfigData division, bool isCurrent) : ListItemData
{
    public DivisionConfigData Division => division;

    /// <summary>The own team plays here.</summary>
    public bool IsCurrentDivision => isCurrent;
}

/// <summary>
/// Knows the divisions and where the own team stands among them. It remembers a promotion or relegation until the player has
/// been shown it.
/// </summary>
public sealed class DivisionsManager : BaseManager
{
    int lastDivisionTier;

    /// <summary>The team plays in another division, and the player has not seen it yet.</summary>
    public bool IsDivisionChanged { get; private set; }

    static IReadOnlyList<DivisionConfigData> Divisions => ConfigurationManager.Handler<DivisionsConfigurationReader>().DivisionConfigDataList;

    static int CurrentTier => (int)(Managers.Get<TeamsManager>()?.JoinedTeam?.Division ?? 0);

    protected override void OnStarted() => Network.SubscribeToResponse<DivisionUpdateMessage>(m =>
    {
        var update = m.TeamEvent.DivisionUpdate;
        lastDivisionTier = (int)update.Old;
        IsDivisionChanged |= update.New != update.Old;
    });

    public int GetDivisionsCount() => Divisions.Count;

    /// <summary>An empty division where there is none.</summary>
    public DivisionConfigData GetDivisionData(int index) => Divisions.ElementAtOrDefault(index) ?? new DivisionConfigData();

    /// <summary>The number of the lowest division; 0 while none is known.</summary>
    public int GetLowerDivision() => Divisions.LastOrDefault()?.DivisionTier ?? 0;

    public DivisionData ConvertConfigToListData(int index) =>
        new(GetDivisionData(index), CurrentTier > 0 && GetDivisionData(index).DivisionTier == CurrentTier);

    /// <summary>Where the team was before the last change.</summary>
    public int GetLastDivisionIndex() => IndexOf(lastDivisionTier);

    public int GetCurrentDivisionIndex() => IndexOf(CurrentTier);

    /// <summary>The player has seen the change.</summary>
    public void OnDivisionPageUpdated() => IsDivisionChanged = false;

    static int IndexOf(int tier)
    {
        for (var i = 0; i < Divisions.Count; i++)
            if (Divisions[i].DivisionTier == tier)
                return i;
        return 0;
    }
}
