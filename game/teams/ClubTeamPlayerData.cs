using Gridora.Core;
using Gridora.Ui;
using Varnu.Teams;

namespace Gridora.Teams;

/// <summary>A row in a club's member list.</summary>
public sealed class ClubTeamPlayerData(TeamPlayerData player, bool isRookie) : ListItemData
{
    public string Id = player.Id;
    public string Name = player.Name;
    public uint Level = player.Level;
    public uint Yards = player.PointsScored?.Yards ?? 0;
    public uint Points = player.PointsScored?.Points ?? 0;
    public DateTime LastOnline = DateTimeUtils.ConvertFromAnyForm(player.LastOnline);
    public bool IsCaptain = player.IsCaptain;
    public string Country = player.Country;
    public string TeamId = player.TeamId;
    public bool IsRookie = isRookie;

    public void UpdateLevel(uint level) => Level = level;
}

/// <summary>The list separator above the members who are still in the academy tutorial.</summary>
public sealed class ClubTeamAcademyData : ListItemData;
