using Gridora.Ui;
using InviteStatus = Varnu.Teams.Player.Types.InviteStatus;

namespace Gridora.Player;

/// <summary>A row of a friends list. Without a record it stands for the local player.</summary>
public sealed class FriendData(OtherUserInfoData? record) : ListItemData
{
    OtherUserInfoData? friend = record;

    public bool CanInvite { get; private set; } = record?.InviteStatus == InviteStatus.Invitable;

    public string Id => friend?.Id ?? PlayerData.UserInfo.UserId;

    public uint Level => friend?.Level ?? PlayerData.UserSkill.Level;

    public string Name => friend?.DisplayName ?? PlayerData.UserInfo.DisplayName;

    public string TeamId => friend?.TeamId ?? PlayerData.UserInfo.TeamId;

    public uint Yards => (friend?.StatsData ?? PlayerData.UserInfo.StatsData).Yards;

    public string Country => friend?.CountryCode ?? PlayerData.UserInfo.CountryCode;

    public void SetAsInvited() => CanInvite = false;

    public void SetAsInvitable() => CanInvite = true;

    /// <summary>Takes over a newer record of the same friend.</summary>
    public void Update(OtherUserInfoData newer) => (friend, CanInvite) = (newer, newer.InviteStatus == InviteStatus.Invitable);
}
