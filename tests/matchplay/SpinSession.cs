/*
 * Plays through the slots page from a first spin to an empty energy balance, with a real server
 * and a second connected player. Outcomes are forced through the switchboard before the press that
 * uses them, and server records are compared with what the client shows. The script is one long
 * sequence in which later steps rely on the energy, yards and open page left by earlier ones. The
 * internal helpers for joining a play, spinning and throwing hold the waits needed before their
 * clicks.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Login;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Shop;
using Gridora.Tests.Session;
using Gridora.Ui;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.MatchPlay;

/// <summary>A player joins a running play, spins by tapping and holding, is interrupted, sees the play end, and runs out of energy.</summary>
public sealed class SpinSession : SessionScript
{
    static ActionsManager Actions => Managers.Get<ActionsManager>()!;

    protected override void Play(GameHost game)
    {
        // A level-up popup would interrupt the spins.
        game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId).Level = 5);
        // Sorted by date, element 0 is the earliest scheduled match; the clock is moved to one
        // second after its start so that a play is running.
        var next = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        game.Skip(next.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        var page = JoinRunningPlay(game);
        game.Checkpoint("idle");
        var cards = page.slotItems.slotCards;
        // Reads the balance from the server's record, so a comparison with the client's wallet
        // reveals a spin that was charged on one side only.
        uint ServerEnergy() => game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId).Goods["energy"]);

        var mate = game.ConnectOtherPlayer();
        var (matchId, team) = (Managers.Get<MatchSubscriptionManager>()!.SubscribedMatchId, PlayerData.UserInfo.TeamId);
        // The second player joins the same team and subscribes to the same match, so that the
        // later spin counts for the shared play and its events reach both.
        mate.Send(new() { JoinTeamRequest = new() { TeamId = team } });
        mate.Send(new() { SubscribeMatchRequest = new() { MatchId = matchId } });

        // The outcome has to be set before the press, since the press starts the spin.
        game.Switchboard("spin?outcome=yards_triple");
        game.Click("AttackButton");
        Assert.Equal("49/50", game.Text("UIHeader/energy"));
        game.PassUntil(() => cards[1].IsFaceUp);
        game.Pass(0.1f);
        game.SaveNumberedPicture("third-waits");
        // Two cards are open while the third still waits, which shows that the cards turn one
        // after another.
        Assert.Equal([true, true, false], cards.Select(card => card.IsFaceUp));
        game.PassUntil(() => page.slotItems.comboTitle.Node.Active);
        game.Checkpoint("triple");
        game.PassUntil(() => page.slotReward.IsShown);
        // Forty frames of 1/60 second advance about 0.67 seconds in small steps, so the reward is
        // caught in flight.
        for (var frame = 0; frame < 40; frame++)
            game.Pass(1 / 60f);
        game.SaveNumberedPicture("flying");
        game.PassUntil(() => !page.IsSlotsFlowActive);
        Assert.InRange(OwnYards(game.PlayerId), 22u, 23u);

        // This spin is sent straight to the server, so its yards can reach the client only as an
        // update from there.
        mate.Send(new() { SlotRequest = new() { Multiplier = 10, MatchId = matchId, ActionId = Actions.CurrentActionId } });
        game.Checkpoint("team-mate");
        Assert.True(OwnYards(mate.Record.Id) >= 10);
        var play = Actions.GetAction()!;
        Assert.Equal($"{play.FirstTeam.GetCurrentPoints()} {play.SecondTeam.GetCurrentPoints()}", game.Text("scoreSection/bar"));

        game.Click("AttackButton");
        // Leaving after the first card has turned interrupts the reveal; the page must come back
        // with its cards face down.
        game.PassUntil(() => cards[0].IsFaceUp);
        game.PressEscape();
        JoinRunningPlay(game);
        Assert.DoesNotContain(cards, card => card.IsFaceUp);

        game.Click("play_help");
        game.PassUntil(() => page.assistBalloonFeedback.IsRunning);
        Assert.Equal("balloon_assistrequested", page.assistBalloonFeedback.TextContent.localizationId);

        var yards = OwnYards(game.PlayerId);
        game.Hold("AttackButton", 1.2f);
        Assert.True(game.Shows("action_stop"));
        // With the hold of 1.2 seconds, about 7.4 seconds pass in which the spins repeat without
        // another press.
        game.Pass(6.2f);
        game.Checkpoint("auto-attack");
        Assert.True(OwnYards(game.PlayerId) >= yards + 2);
        // The other player's connection must have received the points too, not just the spinning
        // client.
        Assert.Contains(mate.Receive(), message => message.ActionEvent?.PointsUpdate?.PlayerId == game.PlayerId);

        // Either team may win this play, so the result of one side is enough.
        game.PassUntil(() => page.actionResult.homeResult.Node.Active || page.actionResult.awayResult.Node.Active);
        game.Pass(2.5f);
        game.Checkpoint("result");
        Assert.Equal((UIAttackButton.Status.Locked, ServerEnergy()), (page.attackButton.CurrentStatus, PlayerData.UserWallet.Energy));

        game.Click("play_back_to_plays");
        JoinRunningPlay(game);
        Assert.False(game.Shows("play_back_to_plays"));
        game.Click("AttackButton");
        game.PassUntil(() => cards[0].IsFaceUp);
        game.Switchboard("disconnect?reason=ServerOffline");
        // Reconnecting is complete when the popup is gone, the play is loaded again and the
        // interrupted spin has ended. The balances are compared after that.
        game.PassUntil(() => Gridora.Ui.UIWrapper.CurrentPopup is null && Actions.GetAction() is not null && !page.IsSlotsFlowActive);
        Assert.Equal(ServerEnergy(), PlayerData.UserWallet.Energy);

        // The interrupted reveal goes on turning cards, and the button ignores a press meanwhile.
        game.Pass(4);
        // A negative amount takes energy away, leaving too little for the next press.
        game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=-1000");
        game.Click("AttackButton");
        game.Checkpoint("energy-hint");
        Assert.True(game.Shows("balloon_out_of_energy"));
        // A hold without energy must open the popup and leave auto-attack off, or it would go on
        // trying to spin.
        game.Hold("AttackButton", 1.2f);
        game.WaitFor<UIGuestIncentivePopup>();
        game.Checkpoint("out-of-energy");
        Assert.False(page.attackButton.IsAutoAttackEnabled);
        game.PressEscape();
        game.WaitFor<UIShopPopup>();
        game.Click("UIShopPopup/Close");
        game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=-1000");
        game.Hold("AttackButton", 0.7f);
        game.WaitFor<UIShopPopup>();
        Assert.True(game.Shows("free_energy"));
        game.Checkpoint("shop");

        game.Click("UIShopPopup/Close");
        game.Switchboard($"give?player={game.PlayerId}&product=energy&amount=10");
        // After auto-attack has started, a click on the energy display must end it, so the stop
        // label disappears.
        game.Hold("AttackButton", 1.2f);
        game.Click("UIHeader/energy");
        Assert.False(game.Shows("action_stop"));
    }

    /// <summary>
    /// Reads the points from the client's copy of the current play; it throws if no play is loaded
    /// or the player is not in the team.
    /// </summary>
    static uint OwnYards(string playerId) =>
        Actions.GetAction()!.GetTeam(PlayerData.UserInfo.TeamId)!.TeamPlayers.Single(player => player.Id == playerId).Points;

    /// <summary>
    /// Waits for the full list before tapping, because rows still being added could move the
    /// target. The row is found by the id of the first active play, so the position in the list
    /// does not matter.
    /// </summary>
    internal static UISlotsPage JoinRunningPlay(GameHost game)
    {
        var plays = game.WaitFor<UIActionsPage>();
        game.Pass(0.5f);
        // The list gains one row per frame, and a final comes with an offer.
        game.PassUntil(() => plays.listFade.Alpha == 1 && plays.list.ItemCount == UIMatchItem.Plays && UIWrapper.CurrentPopup is null, atMost: 5);
        var running = Actions.GetActions().First(play => play.IsActive).Id;
        game.Host.Tap(World.FindAll<UIActionItem>().Single(row => row.ActionID == running).detailed.playButton.Node);
        return game.WaitFor<UISlotsPage>();
    }

    /// <summary>Spins once the last spin has ended.</summary>
    internal static void Spin(GameHost game, UISlotsPage page, string outcome)
    {
        // The button ignores presses while a spin is shown, so the previous flow must end first.
        game.PassUntil(() => !page.IsSlotsFlowActive);
        game.Switchboard($"spin?outcome={outcome}");
        game.Click("AttackButton");
    }

    /// <summary>Wins a throw, makes it and collects its reward.</summary>
    internal static void Throw(GameHost game, UISlotsPage page, bool scores)
    {
        // Whether the throw scores is set before the spin that wins it, so the choice is in place
        // when the target is clicked.
        game.Switchboard($"throw?scores={scores}");
        Spin(game, page, "attack_triple");
        game.WaitFor<UIMinigamePage>();
        game.PassUntil(() => game.CanClick("Targets/Target[1]"));
        game.Click("Targets/Target[1]");
        game.PassUntil(() => game.CanClick("collect_label"));
        game.Click("collect_label");
        game.WaitFor<UISlotsPage>();
    }
}
