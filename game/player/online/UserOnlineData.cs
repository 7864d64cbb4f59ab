using Gridora.Core;
using Gridora.Teams;

namespace Gridora.Player;

/// <summary>Whether a player is online, and when the player was last seen.</summary>
public sealed class UserOnlineData(string id, bool isOnline, DateTime lastOnline) : BaseData, IDataUpdatable
{
    const float MaxAge = 28;

    public string Id { get; } = id;

    public bool IsOnline { get; } = isOnline;

    public DateTime LastOnline { get; } = lastOnline;

    public string LastOnlineIso => DateTimeUtils.ConvertToIso(LastOnline);

    public DateTime LastUpdate { get; set; } = DateTimeUtils.GetCurrentTime();

    /// <summary>The server pushes every change of a teammate's or friend's status, so that never gets stale.</summary>
    public bool UpdateIsRequired() =>
        Managers.Get<TeamsManager>()?.IsYourTeammate(Id) != true && Managers.Get<GR_PlayersManager>()?.IsFriend(Id) != true
        && this.HasAge(MaxAge);
}
