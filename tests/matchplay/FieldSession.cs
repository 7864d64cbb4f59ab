/*
 * Runs one session in which the player joins a play and never spins. It waits for the bots to
 * change the field, stages a field goal and then a blocked play, and follows each result until it
 * has been shown. Checkpoints mark the stages on the way, and the session ends back on the list of
 * plays.
 */
using Gridora.Core;
using Gridora.MatchPlay;
using Gridora.Tests.Session;

namespace Gridora.Tests.MatchPlay;

/// <summary>The player joins a play and only watches: the bots move the field, and the play ends with a staged result.</summary>
public sealed class FieldSession : SessionScript
{
    protected override void Play(GameHost game)
    {
        game.Skip(TimeSpan.FromSeconds(120));
        game.Click("UIFooter/Play");
        game.PassUntil(() => game.CanClick("1st play/Join"));
        game.Click("1st play/Join");
        var page = game.WaitFor<UISlotsPage>();
        var field = page.scrimmage;
        game.Checkpoint("joined");
        // "Rookie" and four digits are too wide for a pin.
        Assert.True(game.Shows("UISlotsPage/Pin/Rookie"));

        // Lists the player IDs of the home pins and then the away pins, so a swap of places or a
        // new player on a pin changes the text.
        string Order() => string.Join(' ', field.home.pins.Concat(field.away.pins).Select(pin => pin.CurrentContent.PlayerId));
        var (order, yard) = (Order(), field.Yard);
        // Both must differ from the start at the same moment: new places with the ball on its old
        // yard aren't enough.
        game.PassUntil(() => Order() != order && field.Yard != yard, atMost: 25);
        game.Checkpoint("moving");
        game.PassUntil(() => Managers.Get<ActionsManager>()!.GetAction()!.IsEnding(2));
        game.Checkpoint("late");

        // Adding both sides spares the script from knowing which team scores.
        int Score() => int.Parse(page.scoreboard.left.score.Text) + int.Parse(page.scoreboard.right.score.Text);
        game.Switchboard("outcome?key=field_goal");
        game.PassUntil(() => page.actionResult.homeResult.Node.Active || page.actionResult.awayResult.Node.Active);
        // The result appears before its points are counted, so the score is still 0 here and
        // becomes 3 within the next half second.
        Assert.Equal(0, Score());
        game.PassUntil(() => Score() == 3, atMost: 0.5f);
        game.Checkpoint("outcome");
        game.Pass(2);
        game.Checkpoint("narrated");
        Assert.Equal("+3", game.Text("UISlotsPage/Points"));

        game.Switchboard("outcome?key=blocked");
        game.Skip(TimeSpan.FromSeconds(25));
        // The points of the first result have to disappear first, or the wait for those of the
        // next one would be over at once.
        game.PassUntil(() => !game.Shows("UISlotsPage/Points"), atMost: 10);
        game.Checkpoint("passing");
        game.PassUntil(() => game.Shows("UISlotsPage/Points"), atMost: 5);

        game.Click("UISlotsPage/Back");
        game.WaitFor<UIActionsPage>();
        game.Checkpoint("back");
        Assert.True(game.CanClick("3rd play/Join"));
    }
}
