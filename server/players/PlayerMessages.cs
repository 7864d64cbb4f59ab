/*
 * Builds the lobby profile, statistics and club member entry of a player from stored records.
 * OwnRecord starts from PublicRecord and adds private fields and the wallet, so a field added to
 * PublicRecord reaches other players as well as the owner. Values that depend on time or on other
 * features, such as online status, are worked out for each message.
 */
using Varnu.Lobby;
using Varnu.Teams;

namespace Gridora.Server;

/// <summary>Converts players to protocol messages. Integers are sent as int32: the client would not read a double as one.</summary>
static class PlayerMessages
{
    public static UserProfileValue Text(string value) => new() { StringValue = value };
    /// <summary>
    /// The cast narrows to 32 bits, so callers must pass values that fit in an int.
    /// </summary>
    public static UserProfileValue Number(long value) => new() { Int32Value = (int)value };
    public static UserProfileValue Flag(bool value) => new() { BoolValue = value };

    /// <summary>The player's private profile, including the wallet.</summary>
    public static UserInfo OwnRecord(this Player player, World world)
    {
        // PublicRecord builds a new message on each call, so the private fields added below do not
        // reach profiles sent to others.
        var record = player.PublicRecord();
        var fields = record.Profile.Fields;
        // A player without a PayerState record counts as not premium.
        fields["is_premium"] = Flag(world.Records.Find<PayerState>(player.Id) is { HasPaid: true });
        fields["is_ftue"] = Flag(Tutorial.IsRunning(world, player.Id));
        fields["ftue_phase"] = Number(player.TutorialPhase);
        // Clients report only phases, so each phase resumes at its first step.
        fields["ftue_step"] = Number(1);
        // Without a TutorialState record the counter is sent as 0, and the referral count below
        // treats a missing FriendsState the same way.
        fields["slot_counter"] = Number(world.Records.Find<TutorialState>(player.Id)?.SpinsUntilMultiplier ?? 0);
        fields["facebook_referral_rewards_consumed"] = Number(world.Records.Find<FriendsState>(player.Id)?.RewardedReferrals ?? 0);
        // Timers are sent as seconds left from the world's current time, not as points in time, so
        // they hold only for the moment the reply is built.
        fields["seconds_to_next_reward"] = Number(FreeGold.Next(world, player).SecondsFrom(world.Now));
        fields["seconds_to_free_energy"] = Number(player.NextEnergy.SecondsFrom(world.Now));
        if (player.ClubId != null)
            fields["last_joined"] = Text(player.JoinedClub.ToWire());
        if (player.KickedFrom != null)
            fields["kick_team_id"] = Text(player.KickedFrom);

        // Experience is kept in Goods like any other product, so it appears in the wallet as well
        // as in the "xp" field.
        foreach (var (product, amount) in player.Goods)
            record.Wallet.Add(new UserWalletItem { ProductId = product, Quantity = amount });
        return record;
    }

    /// <summary>The profile that other players may see.</summary>
    public static UserInfo PublicRecord(this Player player)
    {
        // These fields go to everybody who asks for the player, so private values belong in
        // OwnRecord. A player with no experience entry in Goods gets an "xp" of 0.
        var fields = new UserProfile
        {
            Fields =
            {
                ["display_name"] = Text(player.Name),
                ["country_code"] = Text(player.Country),
                ["level"] = Number(player.Level),
                ["level_xp_up"] = Number(player.LevelExperience),
                ["xp"] = Number(player.Goods.GetValueOrDefault(Products.Experience)),
            },
        };
        // A missing key means "in no team", an empty one would open another screen.
        if (player.ClubId != null)
            fields.Fields["team_id"] = Text(player.ClubId);
        return new UserInfo { Id = player.Id, Profile = fields };
    }

    /// <summary>
    /// The viewer is the player who asks, and only the invite status depends on them: two viewers
    /// can get different answers about the same player.
    /// </summary>
    public static Varnu.Teams.Player Statistics(this Player player, World world, Player viewer) => new()
    {
        Id = player.Id,
        InviteStatus = Invites.StatusOf(world, viewer, player),
        Stats = new()
        {
            Points = player.Points,
            Yards = player.Yards,
            Touchdowns = player.Touchdowns,
            GamesWon = player.GamesWon,
            GamesLost = player.GamesLost,
            TrophiesWon = CareerMessages.TrophiesWon(world, player),
        },
    };

    /// <summary>
    /// The team id and the captain flag come from the club passed in, not from the player, so
    /// callers must pass the club that the player belongs to. Presence supplies both online fields,
    /// which lets bots show their shifts. Points and yards must not be negative, since they are
    /// cast to unsigned.
    /// </summary>
    public static TeamPlayerData Member(this Player player, World world, Club club) => new()
    {
        Id = player.Id,
        Name = player.Name,
        TeamId = club.Id,
        Country = player.Country,
        Level = player.Level,
        PointsScored = new() { Points = (uint)player.Points, Yards = (uint)player.Yards },
        Online = Presence.IsOnline(world, player),
        LastOnline = Presence.LastSeen(world, player).ToWire(),
        IsCaptain = club.Captains.Contains(player.Id),
    };
}
