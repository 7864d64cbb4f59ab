using System.Numerics;
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>The yards icon points in the direction in which the player's team attacks.</summary>
public static class YardsDirection
{
    /// <summary>Mirrors the icon when the team stands on the right. In a training everybody runs to the right.</summary>
    public static Vector3 Turn =>
        Managers.Get<GR_NavigationManager>()?.IsTrainingSlot() != true && Managers.Get<MatchesManager>()?.IsLocalPlayerAwayOnMatch("") == false
            ? new Vector3(0, 180, 0)
            : Vector3.Zero;
}
