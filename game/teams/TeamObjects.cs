using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Teams;

/// <summary>The teams' part of the start-up scene. It stays when the main scene comes.</summary>
public static class TeamObjects
{
    /// <summary>
    /// Call it after the player. Joining a team changes the player's record first: whoever hears of the new team then finds it
    /// named there.
    /// </summary>
    public static void AddTo(Scene scene)
    {
        var teams = scene.Child("teams");
        World.Keep(teams);
        teams.AddModule<TeamsManager>();
    }
}
