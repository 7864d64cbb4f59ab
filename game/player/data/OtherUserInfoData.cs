using System.Globalization;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Teams;
using InviteStatus = Varnu.Teams.Player.Types.InviteStatus;

namespace Gridora.Player;

/// <summary>Another player's profile, as last received from the server.</summary>
public sealed class OtherUserInfoData : BaseData, IDataUpdatable
{
    /// <summary>Seconds after which the data is stale.</summary>
    const float MaxAge = 60;

    public OtherUserInfoData(PlayerInfo player)
    {
        Id = player.UserInfo.Id;
        LastUpdate = DateTimeUtils.GetCurrentTime();
        StatsData = player.PlayerData is { } data ? new PlayerStatsData(data) : new PlayerStatsData();
        InviteStatus = player.PlayerData?.InviteStatus ?? InviteStatus.NotInvitable;
        string Text(string key) => player.UserInfo.Profile?.Fields.GetValueOrDefault(key) is { } value ? UserRecords.ReadText(value) : "";
        DisplayName = Text("display_name");
        CountryCode = Text("country_code");
        TeamId = Text("team_id");
        Level = Number(Text("level"));
        Xp = Number(Text("xp"));
        XpLevelUp = Number(Text("level_xp_up"));
        if (float.TryParse(Text("seconds_to_next_reward"), CultureInfo.InvariantCulture, out var seconds))
            NextRewardTimestamp = Time.Now + seconds;
    }

    public string Id { get; }

    public string DisplayName { get; }

    public string CountryCode { get; }

    public string TeamId { get; }

    public uint Level { get; }

    public uint Xp { get; }

    public uint XpLevelUp { get; }

    /// <summary>The game time at which the player's free reward is due; 0 if the server did not say.</summary>
    public float NextRewardTimestamp { get; }

    public PlayerStatsData StatsData { get; }

    /// <summary>Whether the player's team may invite them.</summary>
    public InviteStatus InviteStatus { get; private set; }

    public DateTime LastUpdate { get; set; }

    public bool UpdateIsRequired() => this.HasAge(MaxAge) || HasLeftTeam;

    /// <summary>A teammate whose cached profile names another team must be stale.</summary>
    bool HasLeftTeam => TeamId != PlayerData.UserInfo.TeamId && Managers.Get<TeamsManager>()?.IsYourTeammate(Id) == true;

    public void FlagInviteStatusAsPending() => InviteStatus = InviteStatus.Pending;

    public override string ToString() =>
        $"{nameof(OtherUserInfoData)}\nDisplayName: {DisplayName}\nId: {Id}\nCountryCode: {CountryCode}\nTeamId: {TeamId}\n"
        + $"Level: {Level}\nXp: {Xp}\nXpLevelUp: {XpLevelUp}";

    /// <summary>Returns 0 for an invalid integer, so that one bad value does not discard the whole profile.</summary>
    static uint Number(string text) => uint.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
}
