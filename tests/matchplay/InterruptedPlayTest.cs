/*
 * Plays against the test server and breaks into a spin, a minigame or a reward at an awkward
 * moment. JoinPlay and JoinTraining prepare the player on the server and open the slots page, in a
 * live match or in training. After the interruption ExpectRest clears any level-up, waits for the
 * page to settle and proves with one more spin that play goes on. It uses ExpectHeader to compare
 * the header with the wallet, which the gift test does directly.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Server;
using Gridora.Tests.Session;
using Gridora.Ui;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.MatchPlay;

/// <summary>Whatever interrupts a spin, the header catches up with the wallet, a level-up is celebrated, and the ball spins again.</summary>
[Collection("host")]
public sealed class InterruptedPlayTest : IDisposable
{
    readonly GameHost game = new(new() { PaintsEveryFrame = false, MatchDay = TimeSpan.FromMinutes(12) });

    public void Dispose() => game.Dispose();

    /// <summary>The throw pays its experience while the result is shown, and the player leaves before it flies.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Experience_of_a_throw_that_is_collected_at_once_is_counted(bool levelsUp)
    {
        // With 90 experience in hand, what the throw pays is enough for the next level; from 0 it
        // isn't.
        var page = JoinTraining(experience: levelsUp ? 90 : 0);
        SpinSession.Throw(game, page, scores: true);
        ExpectRest(page, levelsUp);
    }

    [Theory]
    [InlineData("drop")]
    [InlineData("minimise")]
    public void A_level_up_whose_reveal_is_interrupted_is_celebrated(string interruption)
    {
        var page = JoinPlay(experience: 99);
        SpinSession.Spin(game, page, "xp_triple");
        // One second after the spin the reveal is still under way, which is the moment the
        // interruption needs.
        game.Pass(1);
        if (interruption == "drop")
            game.DropConnection();
        else
        {
            game.Minimise();
            game.Pass(12);
            game.Resume();
        }

        // Either way the connection may be down, and the spin in ExpectRest needs it.
        game.PassUntil(() => Gridora.Connection.Network.Tcp!.IsConnected);
        ExpectRest(page, levelsUp: true);
    }

    [Fact]
    public void A_refused_spin_gives_its_energy_back_and_stops_auto_attack()
    {
        var page = JoinPlay();
        var refusals = 0;
        // Only answers with a failure are counted.
        Managers.Get<SlotsManager>()!.SlotMessageReceived += response => refusals += response.Failure is null ? 0 : 1;
        var club = game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId).ClubId);
        // The club is removed in the server's record alone. The client still lets the player spin,
        // and the server refuses.
        game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId).ClubId = null);
        game.Hold("AttackButton", 1.5f);
        game.Pass(3);
        // The club has to be back before ExpectRest, whose spin must succeed.
        game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId).ClubId = club);
        // One more spin may be refused before auto attack stops; a third would mean that it went
        // on.
        Assert.InRange(refusals, 1, 2);
        Assert.False(page.attackButton.IsAutoAttackEnabled);
        ExpectRest(page, levelsUp: false);
    }

    [Fact]
    public void A_gift_whose_reply_is_late_is_counted()
    {
        game.Switchboard($"inbox?player={game.PlayerId}&kind=gift");
        game.Click("UIFooter/notifications");
        game.WaitFor<Gridora.Notifications.UINotificationsPage>();
        // The click and three seconds of play happen before the replies are let through, so the
        // page has to cope with a gift that is collected but not yet confirmed.
        game.BeforeReplies(() =>
        {
            game.Click("collect_label");
            game.Pass(3);
        });
        ExpectHeader();
    }

    /// <summary>The page that opens closes all popups, but these have an effect only when the player answers them.</summary>
    [Theory]
    [InlineData(typeof(Gridora.Teams.UIKickedOutPopup), true)]
    [InlineData(typeof(Gridora.Teams.UIKickedOutPopup), false)]
    [InlineData(typeof(UILevelProgressionPopup), false)]
    [InlineData(typeof(UITrainingTierRewardPopup), true)]
    public void A_popup_that_must_be_answered_outlasts_a_change_of_page(Type popup, bool winsMinigame)
    {
        var captain = game.ConnectOtherPlayer();
        // The player joins the other player's team, because only then can that captain kick them
        // out later.
        Managers.Get<Gridora.Teams.TeamsManager>()!.RequestJoinTeam(captain.Record.Profile.Fields["team_id"].StringValue);
        game.Pass(1);
        // There are two ways to a new page: a won minigame opens its own, and a player in last
        // place is out when the stadium closes and lands on the main page.
        var page = JoinTraining(experience: 0, isLast: !winsMinigame);
        var closes = Managers.Get<TrainingManager>()!.GetAllTierCloseDates[0];
        // The tier reward comes from the closing itself, so 2 seconds are left. The other popups
        // are sent by hand and get 20 seconds, enough to appear before the closing.
        game.Skip(closes.AddSeconds(popup == typeof(UITrainingTierRewardPopup) ? -2 : -20) - DateTimeUtils.GetCurrentTime());
        SpinSession.Spin(game, page, winsMinigame ? "attack_triple" : "yards_pair");
        // No branch is needed for the tier reward, which the closing brings about.
        if (popup == typeof(Gridora.Teams.UIKickedOutPopup))
            captain.Send(new() { KickPlayerRequest = new() { PlayerId = game.PlayerId } });
        else if (popup == typeof(UILevelProgressionPopup))
            game.Switchboard($"give?player={game.PlayerId}&product=xp&amount=100");

        // The popup must be up before the page changes, or the test would prove nothing about
        // outlasting the change.
        game.PassUntil(() => UIWrapper.CurrentPopup?.GetType() == popup, atMost: 10);
        if (winsMinigame)
            game.PassUntil(() => UIWrapper.CurrentPage is UIMinigamePage, atMost: 10);
        else
        {
            game.PassUntil(() => UIWrapper.CurrentPage is Gridora.Home.UIMainPage, atMost: 30);
            // Being out of the training brings a popup of its own, which has to be closed before
            // the one under test can be seen.
            game.Click("UITrainingRewardPopup/Close");
        }

        // In this case a target is chosen and the winnings are collected first; the tier reward
        // must be there after that.
        if (popup == typeof(UITrainingTierRewardPopup))
        {
            game.Click("Targets/Target[1]");
            game.Click("collect_label");
        }

        game.PassUntil(() => UIWrapper.CurrentPopup?.GetType() == popup, atMost: 10);
        // Only the kick is answered here. Its button must lead to the choice of a team, and the
        // popup must not come back in the 2 seconds that follow.
        if (popup != typeof(Gridora.Teams.UIKickedOutPopup))
            return;
        game.Click("UIKickedOutPopup/team_find");
        game.WaitFor<Gridora.Teams.UITeamSelectionPage>();
        game.Pass(2);
        Assert.Null(UIWrapper.CurrentPopup);
    }

    /// <summary>
    /// Call it after the interruption, with the connection up. With levelsUp the celebration must
    /// appear within 15 seconds; without it, a popup that stays open fails the wait below.
    /// </summary>
    void ExpectRest(UISlotsPage page, bool levelsUp)
    {
        if (levelsUp)
        {
            game.WaitFor<UILevelProgressionPopup>(atMost: 15);
            game.Click("level_up_continue");
            // It follows unless a match is live.
            game.PassUntil(() => UIWrapper.CurrentPopup is not UILevelProgressionPopup);
            if (UIWrapper.CurrentPopup is UILevelLeaderboardPopup)
                game.PressEscape();
        }

        // Both conditions matter: an open popup would cover the button, and a flow that is still
        // active would mix its own changes into the energy measured next.
        game.PassUntil(() => UIWrapper.CurrentPopup is null && !page.IsSlotsFlowActive, atMost: 15);
        ExpectHeader();
        var energy = PlayerData.UserWallet.Energy;
        SpinSession.Spin(game, page, "yards_pair");
        // Exactly one energy is gone, so the spin was accepted and no second one followed by
        // itself.
        Assert.Equal(energy - 1, PlayerData.UserWallet.Energy);
    }

    /// <summary>
    /// Waits 5 seconds for the header to catch up and compares its texts with the wallet and skill.
    /// Energy and experience are shown with a limit after a slash, so "12/50" counts as "12". The
    /// level is compared in upper case.
    /// </summary>
    void ExpectHeader()
    {
        game.Pass(5);
        var (wallet, skill) = (PlayerData.UserWallet, PlayerData.UserSkill);
        Assert.Equal(
            ($"{wallet.Energy}", $"{wallet.HardCurrency}", $"{skill.Experience}", $"LV {skill.Level}"),
            (game.Text("UIHeader/energy").Split('/')[0], game.Text("UIHeader/gold"), game.Text("UIHeader/AmountTxt").Split('/')[0], game.Text("UIHeader/LevelTxt").ToUpperInvariant()));
    }

    /// <summary>
    /// Gives the experience first, then skips to one second after the start of the earliest match
    /// and joins its running play.
    /// </summary>
    UISlotsPage JoinPlay(int experience = 0)
    {
        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount={experience}");
        game.Pass(3);
        var next = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        game.Skip(next.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        return SpinSession.JoinRunningPlay(game);
    }

    /// <summary>The bots stand still, or are so far ahead that the player is out when the first stadium closes.</summary>
    UISlotsPage JoinTraining(int experience, bool isLast = false)
    {
        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount={experience}");
        // The server's record is changed before the page is opened, so the training is already in
        // the wanted state when the player enters.
        game.OnServer(world =>
        {
            var training = world.Records.Get<Training>(game.PlayerId);
            training.BestTier = Training.Tiers;
            if (isLast)
                training.Board = [.. training.Board.Select(row => row.Id == game.PlayerId ? row : row with { Yards = 5000 })];
            else
                training.NextTurn = training.Closes(1);
        });
        game.Pass(3);
        game.Click("training_camp/menu_play");
        return game.WaitFor<UISlotsPage>();
    }
}
