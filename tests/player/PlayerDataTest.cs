/*
 * Checks what server messages do to the player data: a test sends a message through FakeServer and
 * then reads the static members of PlayerData. The constructor loads a scene with the features
 * under test, waits for the configuration and subscribes to the events, each of which adds a short
 * label to one shared list. Tests read that list through Events, which also empties it, so a
 * reading covers what happened since the one before. A test usually begins with a session response
 * for the record Juno and then sends a change.
 */
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.Player;
using Gridora.Tests.Core;
using Varnu.Lobby;
using static Gridora.Tests.Player.FakeServer;

namespace Gridora.Tests.Player;

public class PlayerDataTest : CoreTest
{
    readonly List<string> events = [];

    public PlayerDataTest()
    {
        Scenes.Define("player", scene =>
        {
            CoreObjects.AddTo(scene, []);
            ConnectionObjects.AddTo(scene);
            ConfigurationObjects.AddTo(scene);
            new PlayerFeature().AddTo(scene);
            scene.Child("login").Add<GR_LoginFlowEventsManager>();
        });
        Scenes.LoadScene("player");
        // The pattern does not match null either, so this waits both for the manager to exist and
        // for it to become ready.
        Host.RunUntil(() => Managers.Get<ConfigurationManager>() is { IsReady: true });
        PlayerData.OnUserInfoUpdate += _ => events.Add("profile");
        PlayerData.OnUserInfoReceive += _ => events.Add("profile received");
        PlayerData.OnUserWalletUpdate += _ => events.Add("wallet");
        PlayerData.OnUserSkillUpdate += skill => events.Add($"level {skill.Level} with {skill.Experience}");
        PlayerData.OnCreateSessionDataProcessed += () => events.Add("all there");
        PlayerData.OnUserLoginChange += () => events.Add("somebody else");
    }

    /// <summary>
    /// Reading has a side effect: the labels are joined in the order they were raised and then
    /// removed. Tests write "_ = Events" to drop what the session response caused, and must read
    /// only once per step.
    /// </summary>
    string Events
    {
        get
        {
            var all = string.Join(", ", events);
            events.Clear();
            return all;
        }
    }

    [Fact]
    public void A_session_response_fills_in_all_player_data()
    {
        var record = Juno;
        var fields = record.Profile.Fields;
        (fields["ftue_phase"], fields["ftue_step"], fields["is_premium"]) = (Number(1), Number(3), new() { BoolValue = true });
        fields["seconds_to_free_energy"] = new() { DoubleValue = 90.5 };
        // No assertion reads this field. It shows that an extra profile field does not keep the
        // others from being applied.
        fields["favourite_colour"] = FakeServer.Text("green");
        FakeServer.Session(record);

        var info = PlayerData.UserInfo;
        // Phase and step arrive as 1 and 3 but are read as 0 and 2, each one lower.
        Assert.Equal((record.Id, "Juno", "us", "herons", true, 0, 2), (info.UserId, info.DisplayName, info.CountryCode, info.TeamId, info.IsPremium, info.FtuePhase, info.FtueStep));
        // The server sends a duration, which is stored as a point in time. Subtracting the current
        // time gives the 90.5 seconds back, with a tolerance for the time that passes in between.
        Assert.Equal(90.5, (info.NextFreeEnergyTime - DateTimeUtils.GetCurrentTime()).TotalSeconds, 0.01);
        var wallet = PlayerData.UserWallet;
        Assert.Equal((36u, 3u, 214u), (wallet.Energy, wallet.Defense, wallet.HardCurrency));
        // 50,300 of 72,900 is 68.9986 percent, so 69 shows that the percentage is not simply cut
        // off.
        Assert.Equal((27u, 72_900ul, 69), (PlayerData.UserSkill.Level, PlayerData.UserSkill.MaxExperience, PlayerData.UserSkill.ExperiencePercent));
        // The profile is applied before the wallet, so the skill event comes twice: first with the
        // new level and experience still at 0, then with the experience from the wallet.
        Assert.Equal("profile, profile received, level 27 with 0, wallet, level 27 with 50300, all there", Events);

        Assert.Equal("UserSkillData\n...\nLevel: 27\nExperience: 50300\nMaxExperience: 72900", PlayerData.UserSkill.ToString());

        // The getters return copies.
        info.DisplayName = "Nobody";
        wallet.Energy = 0;
        Assert.Equal(("Juno", 36u), (PlayerData.UserInfo.DisplayName, PlayerData.UserWallet.Energy));
    }

    [Fact]
    public void A_change_of_user_is_detected_and_a_missing_team_is_cleared()
    {
        FakeServer.Session(Juno);
        Network.Tcp!.OnDisconnection!("lost");
        // Losing the connection empties the profile and the wallet, but the persistent ID stays.
        // That makes it possible to tell at the next login whether the same user came back.
        Assert.Equal(("", 0u, Juno.Id), (PlayerData.UserInfo.UserId, PlayerData.UserWallet.Energy, GR_PlayerData.PersistentUserID));
        _ = Events;
        FakeServer.Session(Juno);
        // The login change event comes last when it is raised, as with the other user below, so
        // this ending means that the same user did not cause it.
        Assert.EndsWith("all there", Events);

        var other = Juno;
        other.Id = "other";
        other.Profile.Fields.Remove("team_id");
        other.Profile.Fields["display_name"] = FakeServer.Text("");
        FakeServer.Session(other);
        Assert.EndsWith("somebody else", Events);
        // The two gaps are treated differently: a missing team ID clears the team, while an empty
        // display name leaves the former name in place.
        Assert.Equal(("", "Juno"), (PlayerData.UserInfo.TeamId, PlayerData.UserInfo.DisplayName));
    }

    [Fact]
    public void Wallet_updates_set_final_amounts_and_raise_events_only_for_changes()
    {
        FakeServer.Session(Juno);
        _ = Events;
        // Each entry is a product, its final amount and the difference. Energy was 36, so applying
        // -10 would give 26; the expected 40 shows that the final amount counts. The gold entry
        // leaves hard currency at 214.
        Change(("energy", 40, -10), ("gold", 7, 7));
        Assert.Equal((40u, 214u, "wallet"), (PlayerData.UserWallet.Energy, PlayerData.UserWallet.HardCurrency, Events));
        Change(("energy", 40, 0));
        Assert.Equal("", Events);
        Send<WalletUpdateMessage>(new()
        {
            WalletUpdates = new()
            {
                Updates = { new WalletUpdates.Types.Update { ProductId = "xp", FinalAmount = 5 } },
                ProfileUpdates = new() { Fields = { ["level"] = Number(28), ["display_name"] = FakeServer.Text("Not from here") } },
            },
        });
        // The level from the profile part is applied before the xp amount, hence one event with
        // the old experience and one with 5. The display name in the same message is ignored.
        Assert.Equal("level 28 with 50300, level 28 with 5", Events);
        // The old maximum is that of level 27, kept when the level rises to 28.
        Assert.Equal(("Juno", 72_900ul), (PlayerData.UserInfo.DisplayName, PlayerData.UserSkill.OldMaxExperience));
    }

    [Fact]
    public void An_invalid_value_leaves_the_player_data_unchanged()
    {
        FakeServer.Session(Juno);
        _ = Events;
        var broken = Juno;
        broken.Profile.Fields["level"] = new() { DoubleValue = 2.5 };
        // This entry is valid by itself. Energy must still stay at 36, because a session with one
        // bad field is not applied in part.
        broken.Wallet.Add(Item("energy", 1));
        FakeServer.Session(broken);
        ExpectError(nameof(FormatException));
        Assert.Equal(("", 36u), (Events, PlayerData.UserWallet.Energy));
    }

    /// <summary>
    /// Level 1 takes 100 experience: 99 stays below that, 250 leaves 150 on level 2, and 500 leaves
    /// 400 there instead of being turned into further levels.
    /// </summary>
    [Theory]
    [InlineData(250, 2, 150)]
    [InlineData(500, 2, 400)]
    [InlineData(99, 1, 99)]
    public void Locally_added_experience_gains_at_most_one_level(uint amount, uint level, ulong experience)
    {
        var beginner = Juno;
        beginner.Profile.Fields["level"] = Number(1);
        // The expected results count from 0, so this entry has to replace the experience that the
        // record starts with.
        beginner.Wallet.Add(Item("xp", 0));
        FakeServer.Session(beginner);
        GR_PlayerData.AddExperience(amount);
        Assert.Equal((level, experience), (PlayerData.UserSkill.Level, PlayerData.UserSkill.Experience));
    }

    [Theory]
    [InlineData("energy", 5, true)]
    [InlineData("energy_1", 5, true)]
    [InlineData("energy", -5, false)]
    public void An_automatic_energy_refill_restarts_the_countdown(string product, int by, bool restarts)
    {
        FakeServer.Session(Juno);
        var changes = new List<EnergyRefillData>();
        GR_PlayerData.OnFreeEnergyTimeUpdated += changes.Add;
        var message = new FromServer
        {
            WalletUpdates = new()
            {
                Context = WalletUpdates.Types.Context.EnergyRefill,
                Updates = { new WalletUpdates.Types.Update { ProductId = product, FinalAmount = 41, DeltaAmount = by } },
            },
        };
        // The same content is delivered as two message types, and the assertions describe the
        // state after both.
        Send<WalletUpdateMessage>(message);
        Send<EnergyRefillWalletUpdateMessage>(message);
        Assert.Equal(41u, PlayerData.UserWallet.Energy);
        Assert.Equal(restarts ? [new EnergyRefillData(41, 5)] : [], changes);
        // The comparison is exact, so it relies on a clock that stands still between the handling
        // of the message and this line.
        Assert.Equal(restarts, PlayerData.UserInfo.NextFreeEnergyTime == DateTimeUtils.GetCurrentTime().AddMinutes(1));
    }

    [Fact]
    public void A_collected_reward_sets_the_energy_under_any_of_its_ids()
    {
        FakeServer.Session(Juno);
        var gain = new WalletUpdates { Updates = { new WalletUpdates.Types.Update { ProductId = "energy_1", FinalAmount = 46, DeltaAmount = 10 } } };
        Send<CollectRewardMessage>(new() { CollectRewardResponse = new() { Result = CollectRewardResponse.Types.Result.Success, WalletUpdates = gain } });
        Assert.Equal(46u, PlayerData.UserWallet.Energy);
    }

    [Fact]
    public void A_spin_deducts_its_energy_immediately_if_there_is_enough()
    {
        var record = Juno;
        record.Profile.Fields["slot_counter"] = Number(2);
        FakeServer.Session(record);
        var depleted = 0;
        GR_PlayerData.OnFTUESlotCounterDepleted += () => depleted++;
        // From 36 energy, the first spin leaves 6, the second asks for 30 and takes nothing, and
        // the third leaves 3. The counter goes from 2 to 0 and reports that once.
        foreach (var energy in new uint[] { 30, 30, 3 })
            GR_PlayerData.OnSlotMessageSent(energy);
        Assert.Equal((3u, 0, 1), (PlayerData.UserWallet.Energy, PlayerData.UserInfo.SlotCounter, depleted));
    }

    [Fact]
    public void A_rejected_nickname_is_not_applied()
    {
        FakeServer.Session(Juno);
        var answers = new List<string>();
        GR_PlayerData.OnNicknameUpdateReceived += () => answers.Add("taken");
        GR_PlayerData.OnNicknameUpdateRejected += () => answers.Add("refused");
        // Each nickname is the name of its result, so the display name tells which answer was
        // applied.
        foreach (var result in new[] { UpdateNicknameResponse.Types.Result.Failure, UpdateNicknameResponse.Types.Result.Success })
            Send<ChangeNicknameMessage>(new() { UpdateNickNameResponse = new() { NickName = $"{result}", Result = result } });
        Assert.Equal(["refused", "taken"], answers);
        Assert.Equal("Success", PlayerData.UserInfo.DisplayName);
    }
}
