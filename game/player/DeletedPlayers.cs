using Gridora.Config;
using Gridora.Core;
using Gridora.Teams;

namespace Gridora.Player;

public static class DeletedPlayers
{
    /// <summary>The name that the server stores, with a masked id, in place of a deleted player's.</summary>
    const string MaskedName = "Former player";

    /// <summary>Translates the name of a deleted player, and returns any other as it is.</summary>
    public static string ShownName(string id, string name) =>
        name == MaskedName && !TeamData.IsRealPlayer(id) ? Managers.Get<LocalizationManager>()?.GetLocalizedText("player_deleted") ?? name : name;
}
