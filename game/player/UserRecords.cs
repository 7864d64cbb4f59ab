/*
 * Turns profile fields and product amounts into typed player data through two lookup tables that
 * map a key to a setter. ReadProfile first renders each value as text with ReadText, and the
 * setter parses that text back, so both sides use the invariant culture. ReadProducts gets numbers
 * and needs no parsing. Both start from the objects in PlayerData, so fields whose keys are
 * missing keep their values, and both hand the result to the caller without announcing a change.
 */
using System.Globalization;
using Varnu.Lobby;
using Value = Varnu.Lobby.UserProfileValue.DefinitionOneofCase;

namespace Gridora.Player;

/// <summary>
/// Reads the server's key-value lists into copies of the player's data. Unknown keys are ignored; an unparsable value throws,
/// which aborts the handling of its message.
/// </summary>
static class UserRecords
{
    /// <summary>
    /// The phase and step are stored one lower than received, so "1" becomes 0. The two
    /// "seconds_to" values are durations, which GetFutureDateTime turns into times.
    /// </summary>
    static readonly Dictionary<string, Action<UserInfoData, string>> infoFields = new()
    {
        ["display_name"] = (info, text) => info.DisplayName = text,
        ["country_code"] = (info, text) => info.CountryCode = text,
        ["team_id"] = (info, text) => info.TeamId = text,
        ["kick_team_id"] = (info, text) => info.KickTeamId = text,
        ["is_premium"] = (info, text) => info.IsPremium = bool.Parse(text),
        ["seconds_to_next_reward"] = (info, text) => info.NextFreeGoldTime = GR_PlayerData.GetFutureDateTime(ReadFloat(text)),
        ["seconds_to_free_energy"] = (info, text) => info.NextFreeEnergyTime = GR_PlayerData.GetFutureDateTime(ReadFloat(text)),
        ["is_ftue"] = (info, text) => info.IsFtue = bool.Parse(text),
        ["ftue_phase"] = (info, text) => info.FtuePhase = ReadInt(text) - 1,
        ["ftue_step"] = (info, text) => info.FtueStep = ReadInt(text) - 1,
        ["slot_counter"] = (info, text) => info.SlotCounter = ReadInt(text),
        ["facebook_referral_rewards_consumed"] = (info, text) => info.FacebookReferralRewardsConsumed = ReadInt(text),
        ["last_joined"] = (info, text) => info.LastJoined = text,
    };

    static readonly Dictionary<string, Action<UserWalletData, uint>> walletProducts = new()
    {
        ["energy"] = (wallet, amount) => wallet.Energy = amount,
        ["defence"] = (wallet, amount) => wallet.Defense = amount,
        ["hard_currency"] = (wallet, amount) => wallet.HardCurrency = amount,
    };

    public static (UserInfoData Info, UserSkillData Skill) ReadProfile(UserProfile? profile)
    {
        var (info, skill) = (PlayerData.UserInfo, PlayerData.UserSkill);
        // Without a profile nothing is touched, not even the team.
        if (profile is null)
            return (info, skill);
        // The entry is absent for a player without a team.
        if (!profile.Fields.ContainsKey("team_id"))
            info.TeamId = "";
        foreach (var (key, value) in profile.Fields)
        {
            var text = ReadText(value);
            // A value of no known type reads as "", which the number and bool parsers would
            // reject. Only the team may be set to empty, which clears it.
            if (text.Length == 0 && key != "team_id")
                continue;
            // The level belongs to the skill data, which the setters in the table don't receive.
            if (key == "level")
                skill.Level = uint.Parse(text, CultureInfo.InvariantCulture);
            else if (infoFields.TryGetValue(key, out var set))
                set(info, text);
        }

        return (info, skill);
    }

    /// <summary>
    /// Amounts replace the old ones and are not added, so for energy 10 followed by energy 7 the
    /// result is 7.
    /// </summary>
    public static (UserWalletData Wallet, UserSkillData Skill) ReadProducts(IEnumerable<(string Id, ulong Amount)> products)
    {
        var (wallet, skill) = (PlayerData.UserWallet, PlayerData.UserSkill);
        foreach (var (id, amount) in products)
            if (id == "xp")
                skill.Experience = (uint)amount;
            else if (walletProducts.TryGetValue(id, out var set))
                set(wallet, (uint)amount);
        return (wallet, skill);
    }

    /// <summary>A profile's value as text, whatever its type.</summary>
    public static string ReadText(UserProfileValue value) => value.DefinitionCase switch
    {
        Value.StringValue => value.StringValue,
        Value.Int32Value => value.Int32Value.ToString(CultureInfo.InvariantCulture),
        Value.DoubleValue => value.DoubleValue.ToString("F6", CultureInfo.InvariantCulture),
        Value.BoolValue => value.BoolValue.ToString(),
        _ => "",
    };

    /// <summary>
    /// Accepts whole numbers only: a double value arrives as "3.000000" and throws here, while
    /// ReadFloat accepts it.
    /// </summary>
    static int ReadInt(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    static float ReadFloat(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
