/*
 * Disturbs the tutorial at chosen moments and checks that it can still be finished, in many cases
 * with the same totals as an undisturbed one. Each test starts its own GameHost and lets a
 * TutorialPlayer play; the disturbance happens in the callback of Finish, or between PlayUntil and
 * Finish. Finish fails if the player gets stuck, so reaching the end is itself a check. Where
 * rewards matter, AssertPaid compares header, client and server.
 */
using System.Numerics;
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.MatchPlay;
using Gridora.Notifications.Local;
using Gridora.Platform;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Tests.Notifications;
using Gridora.Tests.Session;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Tests.Tutorial;

/// <summary>Disturbs every step of the tutorial once. There must be a way on, and the totals must not change.</summary>
[Collection("host")]
public sealed class TutorialRecoveryTest
{
    public enum Disturbance { Clicks, Escape, Minimising, Sleep, LostConnection, Restart }

    /// <summary>
    /// Two variants with six disturbances make twelve runs. A new value of the enum joins them by
    /// itself, but needs a case in Disturb, since the switch ignores unknown values and the run
    /// would then pass undisturbed.
    /// </summary>
    public static MatrixTheoryData<string, Disturbance> Cases => new(["v4", "v3"], Enum.GetValues<Disturbance>());

    [Theory, MemberData(nameof(Cases))]
    public void Every_step_leaves_a_way_on(string variant, Disturbance disturbance)
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game, variant);
        HashSet<string> disturbed = [];
        player.Finish(() =>
        {
            // Add returns false for a situation that was disturbed before. This matters where a
            // restart leads back to the same step, which would otherwise be disturbed again and
            // again.
            if (GR_TutorialManager.Running is not null && disturbed.Add(TutorialPlayer.Situation))
                Disturb(game, player, disturbance);
        });

        // Too few situations would mean that the disturbance skipped much of the tutorial or that
        // hardly any were noticed.
        Assert.InRange(disturbed.Count, 12, 60);
        if (variant == "v4")
            player.AssertPaid(level: 2, experience: 30, energy: disturbance == Disturbance.Sleep ? null : 62, gold: 24, helmets: 3);
        else
            player.AssertPaid(level: 4, experience: 40, energy: null, gold: 27, helmets: 3);
    }

    [Fact]
    public void A_session_that_ends_during_the_match_frees_the_login_page_and_the_match_starts_over()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game);
        var hasEnded = false;
        player.Finish(() =>
        {
            // The callback runs in each round, so the flag limits the disconnection to one.
            // Waiting for a roll index of 3 puts it in the middle of the match.
            if (hasEnded || Managers.Get<SlotsManager>()!.TutorialRollIndex < 3)
                return;
            hasEnded = true;
            game.Switchboard("disconnect?reason=LoggedInElsewhere");
            game.WaitFor<UIStolenLoginPopup>();
            // Closes the popup, after which the login button has to work again.
            game.PressEscape();
            game.Click("login_guest");
            // The confirmation does not have to appear at a second login, so it is clicked only if
            // it is there.
            if (UIWrapper.CurrentPopup is UIGuestConfirmationPopup)
                game.Click("guest_continue");
            // The welcome popup shows that the tutorial has started over. The totals below are
            // those of a single run, so the part played twice must not be paid twice.
            game.WaitFor<UIWelcomePopup>();
        });
        player.AssertPaid(level: 2, experience: 30, energy: 62, gold: 24, helmets: 3);
    }

    [Fact]
    public void A_player_whose_account_is_gone_reads_so_before_choosing_a_new_name()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game);
        game.StopServer();
        // Removes all records while the server is down. The client still remembers its account,
        // which the new server does not know.
        Directory.Delete(game.ServerFolder, recursive: true);
        game.StartServer();
        player.RestartGame();
        game.WaitFor<UIGuestReplacedPopup>();
        // The page for the new name is already open, but the popup lies above it and is read
        // first.
        Assert.IsType<UIEditPlayerDetailsPage>(UIWrapper.CurrentPage);
        game.Click("menu_ok");
        player.Finish();
    }

    [Fact]
    public void At_the_end_of_a_season_the_tutorial_ends_with_a_notice_and_leaves_the_scripted_match()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game);
        var (matches, wasTold) = (Managers.Get<MatchesManager>()!, false);
        player.Finish(() =>
        {
            // The popup is open in only some of the rounds, so having seen it once is remembered.
            wasTold |= UIWrapper.CurrentPopup is UITutorialEndedPopup;
            // Takes the match that starts last and the time left until it ends. With 600 seconds
            // left it skips 555, which leaves 45. That is below the limit of 50, so the loop ends
            // unless a later match has appeared meanwhile.
            while (TutorialPlayer.Situation == "Chat-UIClubPage" && matches.GetMatches<MatchScheduleData>().MaxBy(match => match.Schedule.StartDateTime) is { } last
                && last.Schedule.StartDateTime + last.Schedule.Duration - DateTimeUtils.GetCurrentTime() is { TotalSeconds: > 50 } left)
                game.Skip(left - TimeSpan.FromSeconds(45));
        });

        Assert.True(wasTold);
        game.Click("UIFooter/play");
        // The match on offer must no longer be the scripted one, and the page for its actions must
        // open.
        game.PassUntil(() => matches.GetMatch("") is { Id: not TutorialMatchSettings.MatchId } && UIWrapper.CurrentPage is UIActionsPage);
    }

    [Theory]
    [InlineData("v4", "Slotting_End-UISlotsPage", false)]
    [InlineData("v4", "Slotting_Tip-UIMinigamePage", false)]
    [InlineData("v4", "Chat-UIMainPage", false)]
    [InlineData("v3", "MainPageAcademy1-UIMainPage", false)]
    [InlineData("v3", "AcademySlotting-UISlotsPage", false)]
    [InlineData("v4", "Slotting_Tip-UIMinigamePage", true)]
    public void A_kicked_player_chooses_another_club_and_goes_on(string variant, string situation, bool isAway)
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game, variant);
        player.PlayUntil(() => TutorialPlayer.Situation == situation);
        game.Pass(1);
        // Read before the kick, because the club's id is needed to find the captain who does the
        // kicking.
        var (id, team) = (game.PlayerId, PlayerData.UserInfo.TeamId);
        // The player is then kicked while the connection is down and can learn of it only after
        // coming back.
        if (isAway)
            game.DropConnection();
        // A captain of the player's own club sends the request on the server. TrySend has to
        // succeed, or the rest of the test would run without a kick.
        Assert.True(game.OnServer(world => Gridora.Server.Bots.TrySend(
            world, world.Records.Get<Gridora.Server.Player>(world.Records.Get<Gridora.Server.Club>(team).Captains.First()),
            new() { KickPlayerRequest = new() { PlayerId = id } })));
        game.Click("UIKickedOutPopup/team_find");
        player.Finish();
        Assert.NotEmpty(PlayerData.UserInfo.TeamId);
        // Client and server must still agree on the experience after the change of club.
        Assert.Equal(game.OnServer(world => world.Records.Get<Gridora.Server.Player>(id).Goods["xp"]), PlayerData.UserSkill.Experience);
    }

    /// <summary>A change of club opens the home page, and the header leads there even while the footer is blocked.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void The_academy_goes_on_if_the_home_page_opens_during_the_last_spin_of_a_training(bool afterReveal)
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game, "v3");
        // A spin is running and the back button is off, so the player could not leave the page
        // with it.
        player.PlayUntil(() => UIWrapper.CurrentPage is UISlotsPage { IsSlotsFlowActive: true, backButton.IsOn: false });
        var isRevealed = false;
        Managers.Get<SlotsManager>()!.OnTutorialRewardFeedbackReady += () => isRevealed = true;
        // For false this holds at once, and the home page opens while the reward is still hidden.
        // For true, time passes until the reward has been shown.
        game.PassUntil(() => isRevealed == afterReveal);
        UIWrapper.OpenPage<Gridora.Home.UIMainPage>();
        game.Pass(5);
        player.Finish();
    }

    [Theory]
    [InlineData("v4", "Match-UIMainPage")]
    [InlineData("v3", "MainPageAcademy1-UIMainPage")]
    public void A_notification_that_asks_for_the_chat_does_not_interrupt_the_tutorial(string variant, string situation)
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game, variant);
        player.PlayUntil(() => TutorialPlayer.Situation == situation);
        // The notification is opened before the scenes start, as if it had launched the game. The
        // tutorial then has to go on although the chat was asked for.
        player.RestartGame(() => SystemNotifications.Open(LaunchOrigin.Remote, RemindersTest.OpenChat));
        player.Finish();
    }

    /// <summary>
    /// 112 is 50 more than the 62 that the same variant ends with in the other tests; the
    /// difference comes from the link.
    /// </summary>
    [Theory]
    [InlineData("v4", 112u), InlineData("v3", null)]
    public void A_reward_link_is_shown_on_the_home_page_during_the_tutorial(string variant, uint? energy)
    {
        using var game = new GameHost(TutorialPlayer.Options);
        // The link must be set before the scenes start, and before the player is created, who
        // signs in at once.
        game.RestartGame(beforeScenes: () => Utils.AppLinks.AppLinkReward = "gridora://home?reward=kickoff");
        var player = new TutorialPlayer(game, variant);
        // Also stops at the end of the tutorial. If the popup never came, the missing step below
        // then fails the test plainly.
        player.PlayUntil(() => UIWrapper.CurrentPopup is UIRewardLinksPopup || TutorialPlayer.IsDone);
        var step = GR_TutorialManager.Running?.CurrentStep;
        Assert.NotNull(step);
        player.PlayUntil(() => UIWrapper.CurrentPopup is not UIRewardLinksPopup);
        // Closing the popup must leave the tutorial in the same step with its panel open.
        Assert.Equal((step, true), (GR_TutorialManager.Running?.CurrentStep, GR_TutorialManager.Running?.IsPanelOpened));
        player.Finish();
        if (variant == "v4")
            player.AssertPaid(level: 2, experience: 30, energy, gold: 24, helmets: 3);
        else
            player.AssertPaid(level: 4, experience: 40, energy, gold: 27, helmets: 3);
    }

    /// <summary>Two sessions follow at once, with the same profile.</summary>
    [Fact]
    public void An_identity_chosen_during_a_reconnection_is_linked_in_the_academy()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game, "v3");
        player.PlayUntil(() => UIWrapper.CurrentPage is UISlotsPage && UIWrapper.CurrentPopup is null);
        game.Click("UIHeader/avatar");
        game.Click("friends_title");
        game.Click("UIGuestIncentivePopup/Banner");
        game.WaitFor<UISimulatedSignInPopup>();
        // Stopped while the sign-in popup is open, so the identity is chosen when there is no
        // server to take it. It has to be kept until the connection is back.
        game.StopServer();
        game.Click("Alex Rivers/menu_select");
        game.Pass(3);
        game.StartServer();
        // The popup about linking must still come once the server runs again.
        game.WaitFor<UIAccountLinkPopup>();
        game.Click("menu_ok");
        player.Finish();
    }

    [Fact]
    public void A_nickname_saved_just_after_a_drop_is_not_lost()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        // The constructor alone leads to the page with the name field; the rest of the tutorial is
        // not needed.
        _ = new TutorialPlayer(game);
        game.Type("inputField", "Robin");
        // Dropped between typing and saving, so the save is made without a connection.
        game.DropConnection();
        game.Click("menu_save");
        game.PassUntil(() => PlayerData.UserInfo.DisplayName == "Robin");
        // The client may show the name before it is stored, so the server's record is checked as
        // well.
        Assert.Equal("Robin", game.OnServer(world => world.Records.Get<Gridora.Server.Player>(game.PlayerId).Name));
    }

    [Fact]
    public void The_header_stays_hidden_until_a_page_has_one()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        _ = new TutorialPlayer(game);
        // The page for the player's details, where the constructor stops, has no header.
        Assert.False(game.CanClick("UIHeader/avatar"));
    }

    [Fact]
    public void The_end_of_a_training_does_not_count_for_the_next_account()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game, "v3");
        player.PlayUntil(() => UIWrapper.CurrentPage is UISlotsPage { IsSlotsFlowActive: true, backButton.IsOn: false });
        var isRevealed = false;
        Managers.Get<SlotsManager>()!.OnTutorialRewardFeedbackReady += () => isRevealed = true;
        // Leaves at the moment when the reward of the training is shown but the player has not
        // gone on yet.
        game.PassUntil(() => isRevealed);
        var flow = Managers.Get<StartupFlowManager>()!.LoginFlow;
        ((GR_LoginFlow)flow).ClearDataOnUserDeletion(game.PlayerId);
        // The account's data is cleared first, then the session ends. The next player must go
        // through the whole tutorial and not inherit the finished training.
        flow.LogOut();
        new TutorialPlayer(game, "v3").Finish();
    }

    [Fact]
    public void A_player_who_is_signed_out_in_the_match_plays_it_again_from_the_start()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        var player = new TutorialPlayer(game);
        player.PlayUntil(() => TutorialPlayer.Situation == "ActionCompleted-UISlotsPage");
        game.Switchboard("disconnect?reason=NotAuthorized");
        game.WaitFor<Gridora.Login.UILoginPage>();
        game.Click("login_guest");
        // The confirmation may be left out at a repeated login, so it is optional here too.
        if (game.CanClick("guest_continue"))
            game.Click("guest_continue");
        // Finish could otherwise take the time before the tutorial starts for its end, as Running
        // is null in both.
        game.PassUntil(() => Gridora.Tutorial.GR_TutorialManager.Running is not null);
        player.Finish();
    }

    [Fact]
    public void A_reconnection_does_not_bring_back_the_match_that_the_previous_account_watched()
    {
        using var game = new GameHost(TutorialPlayer.Options);
        // The first account plays without the tutorial, so that it can sign in and ask to watch an
        // ordinary match.
        game.Switchboard("tutorial?on=false");
        game.SignIn();
        Managers.Get<MatchSpectatorManager>()!.RequestMatchStatus(Managers.Get<MatchesManager>()!.GetMatches()[0]);
        // Switched on again before the logout, so that the next account gets the tutorial.
        game.Switchboard("tutorial?on=true");
        var flow = Managers.Get<StartupFlowManager>()!.LoginFlow;
        ((GR_LoginFlow)flow).ClearDataOnUserDeletion(game.PlayerId);
        flow.LogOut();
        var player = new TutorialPlayer(game);
        player.PlayUntil(() => TutorialPlayer.Situation == "Slotting_End-UISlotsPage");
        // The reconnection must restore the new account's scripted match and not the one watched
        // before.
        Disturb(game, player, Disturbance.LostConnection);
        player.Finish();
    }

    /// <summary>
    /// Carries out one disturbance and returns when the game can go on. Cases that break the
    /// connection or restart the game wait until it is back.
    /// </summary>
    static void Disturb(GameHost game, TutorialPlayer player, Disturbance disturbance)
    {
        switch (disturbance)
        {
            case Disturbance.Clicks:
                // The header, the middle of the page, and the footer's home button.
                foreach (var share in new Vector2[] { new(0.25f, 0.96f), new(0.5f, 0.55f), new(0.1f, 0.04f) })
                    game.ClickAt(share * Screen.Pixels);
                break;
            case Disturbance.Escape:
                game.PressEscape();
                break;
            case Disturbance.Minimising:
                game.Minimise();
                // Time passes while the game is minimised, so it resumes 45 seconds behind.
                game.Skip(TimeSpan.FromSeconds(45));
                game.Resume();
                break;
            case Disturbance.Sleep:
                game.Sleep(TimeSpan.FromHours(4));
                break;
            case Disturbance.LostConnection:
                game.Switchboard("disconnect?reason=ServerOffline");
                // Both conditions are needed: the socket may be connected while the session is
                // still being restored, and the next move would then come too early.
                game.PassUntil(() => Network.Tcp!.IsConnected && !Managers.Get<ReconnectionManager>()!.IsReconnecting);
                break;
            case Disturbance.Restart:
                // Goes through the player and not the host, because the variant has to be chosen
                // again.
                player.RestartGame();
                break;
        }
    }
}
