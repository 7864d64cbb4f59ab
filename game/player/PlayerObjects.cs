using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>The player's part of the start-up scene. It stays when the main scene comes.</summary>
public static class PlayerObjects
{
    /// <summary>Call it after the connection, and before whoever needs to know who plays when a session is created.</summary>
    public static void AddTo(Scene scene)
    {
        var player = scene.Child("player");
        World.Keep(player);
        player.AddModule<GR_PlayerData>();
        player.AddModule<SpinCosts>();
        player.Add<SpriteCacheManager>();
        player.AddModule<GR_PlayersManager>();
        player.Add<CurrencyFeedbackManager>();
        player.Child(nameof(PlayerAvatarDownloadHandler)).Add<PlayerAvatarDownloadHandler>();
    }
}
