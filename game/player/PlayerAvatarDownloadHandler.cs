using Gridora.Core;
using Gridora.Engine;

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
        if (Managers.Get<SpriteCacheManager>()?.GetPlayerAvatar(info.UserId, true, _ => Report()) is not null)
            Report();
    }

    void Report()
    {
        if (hasReported)
            return;
        hasReported = true;
        OnSetupCompleted?.Invoke(this);
    }
}
