using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Player;

/// <summary>Fetches the own picture as soon as it is known who plays. The start waits for it, but not if there is none.</summary>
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
