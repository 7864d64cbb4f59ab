using Gridora.Core;

namespace Gridora.Player;

/// <summary>Shows the local player's flag and name, and updates them when they change.</summary>
public sealed class OwnIdentity : UIModule
{
    public override void Setup(BaseData? data) => Refresh(PlayerData.UserInfo);

    protected override void OnEnabled()
    {
        base.OnEnabled();
        PlayerData.OnUserInfoUpdate += Refresh;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        PlayerData.OnUserInfoUpdate -= Refresh;
    }

    void Refresh(UserInfoData info)
    {
        foreach (var part in submodules)
            part.Setup(new PlayerDetailData(info.UserId, ""));
    }
}
