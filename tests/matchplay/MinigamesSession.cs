/*
 * Plays through the minigames against a real game host, with client and server in one script.
 * Switchboard commands fix what the next throw or spin yields, and the Win helper spins and waits
 * for the minigame page. The steps build on each other: experience, auto-attack and the running
 * play carry over from one minigame to the next, so their order matters.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Player;
using Gridora.Rewards;
using Gridora.Tests.Session;
using Gridora.Ui;
using ServerPlayer = Gridora.Server.Player;

namespace Gridora.Tests.MatchPlay;

/// <summary>A player scores with a throw, sends a gift, loses the connection during a throw, and levels up with another.</summary>
public sealed class MinigamesSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        var next = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true)[0];
        // Moves the clock to one second after the start of the first match by date, so that a play
        // can be joined.
        game.Skip(next.Schedule.StartDateTime.AddSeconds(1) - DateTimeUtils.GetCurrentTime());
        game.Click("UIFooter/play");
        var page = SpinSession.JoinRunningPlay(game);
        // Reads the record anew on each call, so the comparisons below use the server's values of
        // that moment.
        ServerPlayer OnServer() => game.OnServer(world => world.Records.Get<ServerPlayer>(game.PlayerId));

        game.Switchboard("throw?scores=true");
        var screen = Win<UiChooseAndTapHandler>(game, page, "attack_triple");
        game.Checkpoint("targets");
        Assert.False(game.Shows("UIHeader"));
        game.Click("Targets/Target[1]");
        game.PassUntil(() => screen.ball.Active);
        game.Pass(0.15f);
        game.SaveNumberedPicture("ball-flies");
        game.PassUntil(() => game.CanClick("collect_label"));
        game.Checkpoint("scored");
        Assert.Equal($"+{OnServer().Yards}", screen.rewardProgression.Text);
        Assert.Contains(screen.enemyPlayerName.Text, screen.rewardDescription.Text);
        game.Click("collect_label");
        game.WaitFor<UISlotsPage>();
        game.Pass(0.5f);
        game.SaveNumberedPicture("yards-fly");

        // The yards won by the throw are still flying to the bar, and the header is read only
        // after that flow has ended.
        game.PassUntil(() => !page.IsSlotsFlowActive);
        game.Pass(1);
        Assert.Contains("20/100", game.Text("UIHeader"));

        // The long hold of 1.2 s turns on auto-attack, which the later part relies on to spin
        // without a press.
        var cards = Win<UIGiftingHandler>(game, page, "gift_triple", hold: 1.2f).giftingCards;
        game.Checkpoint("gifts");
        var gift = Managers.Get<MiniGameManager>()!.Get<GiftingMinigame>()!.Outcome!.Options[1];
        game.Click("Gifting/Card[1]");
        game.Pass(0.5f);
        game.SaveNumberedPicture("gift-sent");
        Assert.Equal($"{gift.Quantity}", cards[1].quantityText.Text);
        // The server drops its offer once the gift has been sent.
        Assert.Null(game.OnServer(world => world.Records.Find<Gridora.Server.GiftOffer>(game.PlayerId)));

        // Auto-attack resumes by itself and wins the next throw.
        game.Switchboard("throw?scores=false");
        game.Switchboard("spin?outcome=attack_triple");
        game.WaitFor<UISlotsPage>();
        game.WaitFor<UIMinigamePage>();
        game.Pass(1);
        game.Click("Targets/Target[3]");
        game.Pass(0.5f);
        game.Switchboard("disconnect?reason=ServerOffline");
        // The connection is back when no popup is left, and the throw must still have reached its
        // result by then.
        game.PassUntil(() => UIWrapper.CurrentPopup is null && game.CanClick("collect_label"));
        game.Checkpoint("blocked");
        game.PressEscape();
        game.WaitFor<UISlotsPage>();
        // The play has ended meanwhile.
        game.PassUntil(() => page.actionResult.homeResult.Node.Active || page.actionResult.awayResult.Node.Active);
        game.Click("UISlotsPage/backButton");
        SpinSession.JoinRunningPlay(game);
        // After the lost connection, the client's energy and experience must agree with the
        // server's.
        Assert.Equal((OnServer().Goods["energy"], OnServer().Goods["xp"]), (PlayerData.UserWallet.Energy, (uint)PlayerData.UserSkill.Experience));

        // Tops the experience up to exactly 99, for example by 79 when it is 20, so that the next
        // throw crosses the 100 of the level. The sum needs an experience of at most 99.
        game.Switchboard($"give?player={game.PlayerId}&product=xp&amount={99 - OnServer().Goods["xp"]}");
        game.Pass(2);
        Win<UiChooseAndTapHandler>(game, page, "attack_triple");
        game.Click("Targets/Target[0]");
        game.PassUntil(() => game.CanClick("collect_label"));
        game.Click("collect_label");
        game.WaitFor<UILevelProgressionPopup>();
    }

    /// <summary>
    /// Waits for a running reveal to end, fixes the outcome of the next spin and presses the button
    /// for the given seconds. The handler is looked up last, because it is searched for in the
    /// world after its page has opened.
    /// </summary>
    internal static T Win<T>(GameHost game, UISlotsPage page, string outcome, float hold = 0.05f) where T : UiMinigameHandler
    {
        game.PassUntil(() => !page.IsSlotsFlowActive);
        game.Switchboard($"spin?outcome={outcome}");
        game.Hold("AttackButton", hold);
        game.WaitFor<UIMinigamePage>();
        game.Pass(1);
        return World.Find<T>()!;
    }
}
