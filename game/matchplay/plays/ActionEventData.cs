using Gridora.Core;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>One contribution to a play, as pushed by the server.</summary>
public sealed class ActionEventData(Wire.PointsUpdate update) : BaseData
{
    public string ActionId { get; } = update.ActionId;
    public string TeamId { get; } = update.TeamId;

    /// <summary>Empty if the push names no player.</summary>
    public string PlayerId { get; } = update.PlayerData?.Id ?? update.PlayerId;

    public uint Yards { get; } = update.PlayerDeltaPoints;
}
