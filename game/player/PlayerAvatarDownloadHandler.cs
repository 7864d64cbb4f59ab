using Gridora.Core;
using Gridora.Engine;
using SizeTier = Gridora.Player.SpriteCacheManager.SizeTier;

namespace Gridora.Player;

/// <summary>
/// Downloads the local player's avatar after login. The start-up waits for the download, and continues if there is no avatar.
/// </summary>
public sealed class PlayerAvatarDownloadHandler : Component, IMandatorySetup
{
    bool hasReported;

    public Action<IMandatorySetup>? OnSetupCompleted { get; set; }

    protected override void OnStarted() => PlayerData.OnUserInfoReceive += Download;

    protected override void OnDestroyed() => PlayerData.OnUserInfoReceive -= Download;

    void Download(UserInfoData info)
    {
        if (Managers.Get<SpriteCacheManager>() is not { } avatars)
            return;
        if (avatars.GetPlayerAvatarFromCache(info.UserId, true, _ => Report(), SizeTier.Large) is not null)
            Report();
        // While the manager overrides the size, these join the first download.
        avatars.GetPlayerAvatarFromCache(info.UserId, true, size: SizeTier.Small);
        avatars.GetPlayerAvatarFromCache(info.UserId, true, size: SizeTier.Normal);
    }

    void Report()
    {
        if (hasReported)
            return;
        hasReported = true;
        OnSetupCompleted?.Invoke(this);
    }
}
