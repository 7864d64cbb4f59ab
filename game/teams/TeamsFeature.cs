using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>Clubs and membership. Listed after the player, whose record must name a new team before subscribers see it.</summary>
public sealed class TeamsFeature : Feature
{
    public override void FillDatabases(DatabaseSet databases)
    {
        var logos = databases.Of<TeamLogosDatabase>();
        logos.noTeamSprite = new Sprite("no team", new EmptyCrest());
        logos.AddRange(TeamCrests.Sprites());
    }

    protected override void AddObjects(Node node)
    {
        node.AddModule<TeamsManager>();
        node.Add<GR_TeamModerationManager>();
        node.Add<TeamCustomizationManager>();
        node.AddModule<UserCareersManager>();
        node.Add<UserTrophiesManager>();
        node.Add<ClubHistoryManager>();
        node.Add<ClubHallOfFameManager>();
        node.AddModule<GR_UITeamPageInitializer>();
    }
}
