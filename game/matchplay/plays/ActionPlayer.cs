using Gridora.Core;
using Gridora.Player;
using Wire = Varnu.Tournaments;

namespace Gridora.MatchPlay;

/// <summary>A contributor to a play: one of its owners, or a supporter.</summary>
public sealed class ActionPlayer(Wire.Player player) : BaseData
{
    public string Id { get; } = player.Id;

    /// <summary>For the local player, the current display name rather than the one that the server stored with the play.</summary>
    public string Name { get => DeletedPlayers.ShownName(Id, field); private set; } =
        player.Id.IsEqualToPlayerId(out var ownName) ? ownName ?? player.Name : player.Name;

    /// <summary>The yards gained in this play.</summary>
    public uint Points { get; set; } = player.Points;

    public uint PlayerLevel { get; } = player.Level;
    public bool IsOwner { get; } = player.IsOwner;

    public void ChangeName(string name) => Name = name;

    internal ActionPlayer WithoutYards(uint yards)
    {
        var copy = (ActionPlayer)MemberwiseClone();
        copy.Points -= Math.Min(yards, Points);
        return copy;
    }
}
