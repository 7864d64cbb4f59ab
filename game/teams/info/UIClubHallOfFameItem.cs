/*
 * Gives the players to the slots by index, so the first player gets the first slot and rank 1.
 */
using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>A club's top players, side by side.</summary>
public sealed class UIClubHallOfFameItem : UIBaseItem
{
    /// <summary>Best first.</summary>
    public List<UITopPlayerContainer> topPlayers = [];

    public override void Setup(IListItemData item, int index)
    {
        var players = ((ClubHallOfFameHeader)item).Players;
        foreach (var (i, slot) in topPlayers.Index())
        {
            var player = players.ElementAtOrDefault(i);
            // A slot beyond the last player gets null and is hidden, as is one whose player has an
            // empty id.
            slot.ShowContainer(player is { Id.Length: > 0 });
            if (player is not null)
                slot.Setup(player, i + 1);
        }
    }
}
