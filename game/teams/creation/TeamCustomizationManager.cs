using Gridora.Core;

namespace Gridora.Teams;

/// <summary>The values of the team that is being created or edited, shared by the panels of <see cref="UITeamCreationPopup"/>.</summary>
public sealed class TeamCustomizationManager : BaseManager
{
    public string TeamName { get; set; } = "";

    public string TeamDescription { get; set; } = "";

    public uint TeamLogoId { get; set; } = 1;

    public bool IsTeamOpen { get; set; } = true;

    public uint LevelLimit { get; set; }
}
