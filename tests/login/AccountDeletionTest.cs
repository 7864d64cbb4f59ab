/*
 * Checks that a scheduled account deletion happens after its seven days, and that wrong clocks,
 * refused requests or another player's saved deadline do not delete or confirm anything by
 * mistake. Most tests run a whole game with its server through GameHost, use the steps of
 * AccountsSession and DeletionSession to reach a state, then shift the time and inspect both the
 * screen and the server's records. One test drives a TestWorld without the game. The server acts
 * on a passed deadline only when a late clock persists, so tests that expect a deletion give it a
 * second start or more running time.
 */
using System.Buffers.Text;
using System.Text;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.Login;
using Gridora.Platform;
using Gridora.Server;
using Gridora.Tests.Server;
using Gridora.Tests.Session;
using Gridora.Ui;
using Microsoft.Data.Sqlite;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.Login;

/// <summary>
/// Classes in the same xunit collection do not run in parallel. These tests reach the game through
/// static state such as UIWrapper, Managers and GR_AccountDeletion.Instance.
/// </summary>
[Collection("host")]
public sealed class AccountDeletionTest
{
    [Fact]
    public void After_the_deadline_the_account_is_gone_and_the_player_is_signed_out()
    {
        using var game = new GameHost();
        var id = game.PlayerId;
        AccountsSession.SignInSocial(game);
        AccountsSession.ClickSetting(game, "options_logout");
        game.SignIn();
        // A second guest account on the same device. It must survive the deletion of the first and
        // be the one that the guest login reaches at the end.
        var other = game.PlayerId;
        AccountsSession.ClickSetting(game, "options_loginfacebook");
        // This identity already belongs to the first account, so choosing it offers a switch
        // instead of a link. After the restoration popup the first account is active again, and
        // that one is scheduled.
        game.Click("Alex Rivers/menu_select");
        game.Click("account_switch_yes");
        game.WaitFor<UIAccountRestorationPopup>();
        game.Click("menu_ok");
        DeletionSession.Schedule(game);

        // At the first start after the deadline, the clock may be wrong.
        DeletionSession.Return(game, TimeSpan.FromDays(7));
        game.Pass(5);
        Assert.Equal(id, game.PlayerId);
        // The second start, a minute later, still finds the deadline passed, so now the deletion
        // is carried out.
        DeletionSession.Return(game, TimeSpan.FromMinutes(1));
        game.Pass(5);
        Assert.IsType<UILoginPage>(UIWrapper.CurrentPage);
        // With no last used source, the game has no login to repeat by itself at the next start.
        Assert.Equal(IdSource.None, Managers.Get<StartupFlowManager>()!.LoginFlow.LastUsedIdSource);
        // Besides the player record, the ways back in must be gone, both guest key and identity,
        // as well as the membership and captaincy of clubs.
        game.OnServer(world =>
        {
            Assert.Null(world.Records.Find<ServerPlayer>(id));
            Assert.Empty(world.Records.Where<GuestKey>(key => key.PlayerId == id));
            Assert.Empty(world.Records.Where<Identity>(link => link.PlayerId == id));
            Assert.Empty(world.Records.Where<Club>(club => club.Members.Contains(id) || club.Captains.Contains(id)));
        });
        game.Click("login_guest");
        game.Click("guest_continue");
        game.PassUntil(() => game.PlayerId == other);
    }

    /// <param name="isOlderWorld">Whether the world comes from a version that did not store when it was started.</param>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void One_start_with_a_wrong_clock_deletes_no_account(bool isOlderWorld)
    {
        using var game = new GameHost();
        var id = game.PlayerId;
        DeletionSession.Schedule(game);
        // Removing the stored start times imitates such a world, so the server has no earlier
        // start to compare the clock with.
        if (isOlderWorld)
            game.OnServer(world => world.Records.All<StartTime>().ForEach(start => world.Records.Remove<StartTime>(start.Id)));
        // The clock is 400 days ahead for one start only, then returns. The deadline must be
        // untouched, with the popup text still ending in 6 as on the day of scheduling.
        DeletionSession.Return(game, TimeSpan.FromDays(400));
        game.Pass(10);
        DeletionSession.Return(game, TimeSpan.FromDays(-400));
        game.WaitFor<UIDeletionWarningPopup>();
        Assert.Equal((id, ": 6"), (game.PlayerId, game.Text("UIDeletionWarningPopup/popupText")[^3..]));
    }

    [Theory]
    [InlineData(400)]
    [InlineData(30, 365)]
    public void A_clock_that_is_wrong_for_a_minute_deletes_no_account(params int[] daysAhead)
    {
        using var game = new GameHost();
        var id = game.PlayerId;
        DeletionSession.Schedule(game);
        foreach (var days in daysAhead)
        {
            // Moves the clock while the game is running, then lets a minute pass. The second case
            // jumps twice, so the later jump meets a server that has already seen a late clock.
            game.Sleep(TimeSpan.FromDays(days));
            game.Pass(60);
        }

        // Takes back all jumps at once, 395 days for the case of 30 and 365.
        game.Sleep(TimeSpan.FromDays(-daysAhead.Sum()));
        game.RestartGame();
        game.WaitFor<UIDeletionWarningPopup>();
        Assert.Equal(id, game.PlayerId);
    }

    /// <param name="hours">How long the computer sleeps after each half hour of play.</param>
    [Theory]
    [InlineData(23.5, 8)]
    [InlineData(47.5, 12)]
    public async Task A_computer_that_sleeps_most_of_the_time_deletes_an_account_in_time(double hours, int latestDay)
    {
        using var test = new TestWorld();
        using var client = await test.Connect().Login();
        test.World.Do(() => Deletions.Schedule(test.World, test.World.Records.Get<ServerPlayer>(client.Record.Id)));
        // A wrong date that was corrected does not postpone it either.
        test.Sleep(TimeSpan.FromDays(400));
        test.Sleep(TimeSpan.FromDays(-400));
        // Each round below lasts half an hour awake plus the sleep. With 23.5 hours that is one
        // day, so 8 rounds and 4 waking hours; with 47.5 it is two days, so 6 rounds and 3 waking
        // hours.
        var end = test.World.Now.AddDays(latestDay);
        while (test.World.Now < end)
        {
            test.Advance(TimeSpan.FromHours(0.5));
            test.Sleep(TimeSpan.FromHours(hours));
        }

        // The last round ends in sleep, so the world gets a second of running time to act on the
        // deadline before the check.
        test.Advance(TimeSpan.FromSeconds(1));
        Assert.Null(test.World.Do(() => test.World.Records.Find<ServerPlayer>(client.Record.Id)));
    }

    /// <summary>Only the game's clock is wrong, not that of the server.</summary>
    [Fact]
    public void A_wrong_clock_here_costs_no_account_on_another_server()
    {
        using var game = new GameHost();
        using var folder = new TestFolder();
        var other = game.StartOtherServer(folder.Path);
        void UseOther() => GameAddresses.UseOtherServer("127.0.0.1", other.TcpPort, other.HttpPort);
        // The redirection has to be passed to each restart, before the scenes load, or the game
        // would look for its usual server.
        game.RestartGame(beforeScenes: UseOther);
        game.SignIn();
        var id = game.PlayerId;
        DeletionSession.Schedule(game);
        game.StopServer();
        // Only the game is moved 400 days ahead. The other server keeps running, and signing in
        // with the same id shows that the account is still there.
        game.RestartGame(TimeSpan.FromDays(400), UseOther);
        game.PassUntil(() => game.PlayerId == id);
        // Stopped by hand before the end of the method, where its folder is disposed.
        GameHost.Stop(other);
    }

    /// <param name="isMinimised">Whether the player is away at the deadline, and has an identity that could open a new account.</param>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_player_whose_game_runs_at_the_deadline_is_signed_out_for_good_and_the_world_goes_on(bool isMinimised)
    {
        using var game = new GameHost();
        if (isMinimised)
            AccountsSession.SignInSocial(game);
        game.Skip(TimeSpan.FromMinutes(3));
        game.OnServer(world =>
        {
            // Schedules as if it were seven days ago less one minute, which puts the deadline one
            // minute from now.
            world.Replay(world.Now.AddDays(-7).AddMinutes(1), () => Deletions.Schedule(world, world.Records.Get<ServerPlayer>(game.PlayerId)));
        });
        game.RestartGame();
        game.WaitFor<UIMainPage>();
        if (isMinimised)
        {
            // The 90 seconds away span the deadline, so the player learns of the deletion only on
            // return.
            game.Minimise();
            game.Pass(90);
            game.Resume();
        }

        game.WaitFor<UILoginPage>(90);
        // A restart and ten more minutes must not create an account again, neither as guest nor
        // through the linked identity. Only bots may remain.
        game.RestartGame();
        game.Pass(5);
        game.Skip(TimeSpan.FromMinutes(10));
        Assert.Empty(game.OnServer(world => world.Records.Where<ServerPlayer>(player => !player.IsBot)));
    }

    [Theory]
    [InlineData(false), InlineData(true)]
    public void A_player_whose_account_was_deleted_while_only_the_server_ran_gets_no_new_one(bool isLinked)
    {
        using var game = new GameHost();
        if (isLinked)
            AccountsSession.SignInSocial(game);
        DeletionSession.Schedule(game);
        game.StopServer();
        // The server starts twice after the deadline while the game is closed, since a single late
        // start is not enough to delete. The game then meets a server that no longer knows its
        // player.
        game.RestartGame(TimeSpan.FromDays(8), () =>
        {
            game.StartServer();
            game.StopServer();
            game.StartServer();
        });
        game.Pass(5);
        Assert.Equal((typeof(UILoginPage), null), (UIWrapper.CurrentPage?.GetType(), UIWrapper.CurrentPopup));
        Assert.Empty(game.OnServer(world => world.Records.Where<ServerPlayer>(player => !player.IsBot)));
    }

    [Fact]
    public void No_record_keeps_the_id_or_name_of_a_deleted_player_and_others_keep_their_gifts_and_points()
    {
        const string Name = "Zebulon Q";
        using var game = new GameHost();
        var (other, ownId) = (game.ConnectOtherPlayer(), game.PlayerId);
        var id = other.Record.Id;
        // The token is the Base64 form of the own player's id and names that player as referrer.
        // It leads to the friend entry that is counted after the deletion.
        other.Send(new() { GenericReferrer = new() { Token = Convert.ToBase64String(Encoding.UTF8.GetBytes(ownId)) } });
        other.Send(new() { UpdateNickName = new() { NickName = "Zebulon Old" } });
        other.Send(new() { JoinTeamRequest = new() { TeamId = Gridora.Player.PlayerData.UserInfo.TeamId } });
        game.Skip(TimeSpan.FromMinutes(4));
        game.OnServer(world =>
        {
            var club = world.Records.Get<Club>(world.Records.Get<ServerPlayer>(ownId).ClubId!);
            // A precondition: the leaver must have run in a finished play, otherwise the search at
            // the end could pass without any match data to clean.
            Assert.Contains(world.Records.Get<Match>(club.Match!).Plays, play => play.Outcome != null && play.Home.Runners.Concat(play.Away.Runners).Any(runner => runner.Id == id));
            ChatLogs.Clear(world, club);
        });
        other.Send(new() { UpdateNickName = new() { NickName = Name } });
        // Matches are serialized and searched as text, so a copy of the old name in any field
        // would be found.
        Assert.Empty(game.OnServer(world => world.Records.Where<Match>(match => Encoding.UTF8.GetString(RecordFormat.Write(match)).Contains("Zebulon Old"))));
        game.OnServer(world =>
        {
            var (leaver, own) = (world.Records.Get<ServerPlayer>(id), world.Records.Get<ServerPlayer>(ownId));
            var club = world.Records.Get<Club>(own.ClubId!);
            Gifts.Deliver(world, leaver, own, new() { GiftId = "gift", ProductId = "energy", Quantity = 1 });
            ChatLogs.Post(world, club, id, ChatRequests.Text("Bye", asCaptain: false));
            // Another member's message also contains the name, so removing just the leaver's own
            // messages is not enough.
            ChatLogs.Post(world, club, club.Members.First(member => member != id && member != ownId), ChatRequests.Text($"Hello {Name}!", asCaptain: false));
            // Scheduled as of seven days ago, so the deadline is now and the following minute
            // carries it out.
            world.Replay(world.Now.AddDays(-7), () => Deletions.Schedule(world, leaver));
        });
        game.Skip(TimeSpan.FromMinutes(1));

        game.OnServer(world =>
        {
            Assert.NotNull(Inbox.Find(world.Records.Get<ServerPlayer>(ownId), "gift"));
            Assert.Single(world.Records.Get<FriendsTrackState>(ownId).Friends);
        });
        // The search reads the database file directly, so the server is stopped first. "Zebulon"
        // covers both the old and the new name.
        game.StopServer();
        Assert.Empty(KindsOfRecordsWith(game, id, "Zebulon"));
    }

    [Fact]
    public void A_change_that_the_service_refuses_is_not_confirmed_and_can_be_tried_again()
    {
        using var game = new GameHost();
        var deletion = GR_AccountDeletion.Instance!;
        // Null requests a valid token from the server; any other text is passed on as it is, which
        // lets a test provoke a refusal.
        void UseToken(string? token) => deletion.Service.SetupWithCustomToken(
            game.PlayerId,
            token ?? game.OnServer(world => Deletions.IssueToken(world, world.Records.Get<ServerPlayer>(game.PlayerId))),
            GameAddresses.Consents,
            "us");
        bool IsScheduledOnServer() => game.OnServer(world => Deletions.DeadlineOf(world, world.Records.Get<ServerPlayer>(game.PlayerId)) is not null);

        deletion.RequestDeletion();
        // Each round names the button, the expected error and the state before the click. The
        // first round leaves the deletion scheduled, which the second needs in order to cancel it.
        foreach (var (button, failure, wasScheduled) in new[] { ("deletion_delete", "deletion_failed", false), ("deletion_cancel", "deletion_cancel_failed", true) })
        {
            UseToken("not this player's token");
            game.Click(button);
            game.PassUntil(() => game.Shows(failure));
            // After a refusal the client, the server and the saved state must all still agree on
            // the old state.
            Assert.Equal((wasScheduled, wasScheduled), (deletion.IsScheduled, IsScheduledOnServer()));
            Assert.Equal(wasScheduled, GR_AccountDeletionPersistence.Load().IsScheduled);

            // The same button is clicked again without reopening anything, so the popup must have
            // stayed usable after the failure.
            UseToken(null);
            game.Click(button);
            game.PassUntil(() => deletion.IsScheduled != wasScheduled);
            Assert.Equal(!wasScheduled, IsScheduledOnServer());
        }
    }

    [Fact]
    public void Another_players_deadline_is_dropped_at_login_even_if_the_service_is_unreachable()
    {
        using var game = new GameHost(new() { SignIn = false });
        GR_AccountDeletion.Instance!.Service = new SilentService();
        // A deadline 60 seconds ahead, saved under another player's id. The restart 61 seconds
        // later would act on it if the login had not dropped it.
        GR_AccountDeletionPersistence.Save(new(FetchForgetStatusResult.ForgetScheduled, (long)UnixTimeHelper.Now + 60), "somebody else");
        game.SignIn();
        var id = game.PlayerId;
        game.RestartGame(TimeSpan.FromSeconds(61));
        game.WaitFor<UIMainPage>();
        Assert.Equal(id, game.PlayerId);
    }

    /// <summary>Also searches messages, which are stored in Base64. Jobs are left out, because they disappear when they are due.</summary>
    static List<string> KindsOfRecordsWith(GameHost game, params string[] words)
    {
        // Without pooling, disposing the connection really closes the file, so the server folder
        // can be deleted afterwards.
        using var file = new SqliteConnection($"Data Source={Path.Combine(game.ServerFolder, "world.db")};Pooling=False");
        file.Open();
        using var query = new SqliteCommand("select kind, id || cast(body as text) from records where kind != 'Job'", file);
        using var rows = query.ExecuteReader();
        var kinds = new List<string>();
        while (rows.Read())
        {
            // JSON may write a plus sign as an escape, which would make Base64 text invalid, so it
            // is restored first. Splitting at quotes then yields the single strings.
            var parts = rows.GetString(1).Replace(@"\u002B", "+").Split('"');
            var decoded = parts.Where(part => Base64.IsValid(part)).Select(part => Encoding.UTF8.GetString(Convert.FromBase64String(part)));
            if (parts.Concat(decoded).Any(text => words.Any(text.Contains)))
                kinds.Add(rows.GetString(0));
        }

        return kinds;
    }

    /// <summary>
    /// Accepts the setup but never reports a status, like a service that cannot be reached.
    /// Subscribers are discarded, since no event is ever raised.
    /// </summary>
    sealed class SilentService : GDPRInterface
    {
        public event Action<int, long>? ForgetStatusResponseListeners { add { } remove { } }

        public bool SetupWithCustomToken(string userId, string token, string endpoint, string country) => true;

        public void ForgetUser() { }

        public void CancelForgetUser() { }

        public void FetchForgetStatus() { }
    }
}
