/*
 * Tests the views of the play screen one by one on an empty page. Each test builds a view with
 * Create, feeds it the live play p8 and changes that play with Gain, which alters the data only;
 * the view follows when it is updated again. Steps of the host then run the animations. The play
 * starts at 1026 yards for the own team and 781 for the other, from which the expected numbers
 * follow.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.MatchPlay;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui.Look;
using static Gridora.Tests.MatchPlay.FakePlays;

namespace Gridora.Tests.MatchPlay;

/// <summary>The field, the bars and the result card, outside any page.</summary>
public class PlayViewsTest : UiTest
{
    public PlayViewsTest() => PlaysSamples.FollowLiveMatch();

    /// <summary>
    /// Fetches the play anew on each use, so a view always gets its latest yards.
    /// </summary>
    static ActionData Running => Managers.Get<ActionsManager>()!.GetAction("p8")!;

    [Fact]
    public void Pins_change_places_and_the_line_and_the_ball_follow_the_lead()
    {
        var field = Create(page => UIScrimmageIndicator.Build(page, 434));
        field.UpdateLineOfScrimmage(Running, firstSetup: true);
        var (top, second) = (field.home.pins[0], field.home.pins[1]);
        Assert.Equal(["Okoro", "Juno", "Ines", "Noah"], Names(field.home));
        Assert.Equal(("Okoro", "+1", false), (field.theBall.CarrierId, field.home.bubbleText.Text, field.away.bubble.ActiveSelf));
        Assert.Equal(56.1f, field.Yard, 0.1f);

        Gain("p8", Own, FakeServer.Juno.Id, 100);
        field.UpdateLineOfScrimmage(Running, firstSetup: false);
        Host.Steps(30);
        Assert.Equal("Juno", top.CurrentContent.Name);
        // Halfway through the change the pin must lie between the two places, at least 10 units
        // from either; a jump would put it at one end.
        Assert.InRange(top.Rect.LocalPosition.X, second.PinFixedInitialPosition.X + 10, top.PinFixedInitialPosition.X - 10);

        // These arrive while the pins and the ball are still moving.
        foreach (var (team, player, yards) in new[] { (Own, "Mara", 200u), (Own, "Okoro", 90u), (Other, "Tilda", 2000u) })
        {
            Gain("p8", team, player, yards);
            field.UpdateLineOfScrimmage(Running, firstSetup: false);
            Host.Steps(5);
        }

        Host.Steps(150);
        Assert.Equal(["Okoro", "Juno", "Mara", "Ines"], Names(field.home));
        // After the interrupted moves, the pin must be exactly in its first place and at full
        // scale, with no remainder of an earlier animation.
        Assert.Equal(("408", top.PinFixedInitialPosition, Vector3.One), (top.score.Text, top.Rect.LocalPosition, top.Rect.Scale));
        Assert.Equal(35.4f, field.Yard, 0.1f);
        Assert.Equal("Tilda", field.theBall.CarrierId);
        Assert.Equal(field.away.pins[0].AwayBallTransform.Rect.World.X, field.theBall.Rect.World.X, 0.001f);
    }

    [Fact]
    public void Pins_in_an_end_zone_are_hidden_until_the_line_comes_back()
    {
        var field = Create(page => UIScrimmageIndicator.Build(page, 434));
        field.UpdateLineOfScrimmage(Running, firstSetup: true);
        // The first 50,000 yards push the line to the other team's end, which hides two of its
        // four pins and shows its bubble. The second 50,000 nearly even the score, and the pins
        // return.
        foreach (var (team, player, pins) in new[] { (Own, "Okoro", 2), (Other, "Brask", 4) })
        {
            Gain("p8", team, player, 50_000);
            field.UpdateLineOfScrimmage(Running, firstSetup: false);
            Host.Steps(70);
            Assert.Equal((pins, pins == 2), (Names(field.away).Count(), field.away.bubble.ActiveSelf));
        }
    }

    [Fact]
    public void The_rows_bar_ignores_small_changes_of_the_share()
    {
        var bar = Create(page => UIScoreProgressBar.Build(page, 0, 0, 960, 62));
        bar.SetScore(Running, instant: true);
        // With 1126 yards the share would be 0.590, too near to 0.568 for the bar to move, though
        // the number changes. With 2343 it is 2343 / 3124 = 0.75, and the bar follows.
        foreach (var (yards, text, fill) in new[] { (100u, "1126", 0.568f), (1217u, "2343", 0.75f) })
        {
            Gain("p8", Own, "Okoro", yards);
            bar.SetScore(Running, instant: false);
            Host.Steps(70);
            Assert.Equal(text, bar.leftScore.Text);
            Assert.Equal(fill, bar.GetHomePossess(), 0.001f);
        }
    }

    [Fact]
    public void The_play_screens_bar_counts_flying_yards_but_never_past_the_score()
    {
        var bar = Create(page => UISlotScoreProgressBar.Build(page, 32, 356));
        bar.SetLeftTeam(false);
        bar.SetScore(Running, instant: true);
        Gain("p8", Other, "Brask", 245);
        // During a slot flow the new score is stored but not shown, because the yards are still to
        // fly in.
        bar.SetScore(Running, instant: false, isSlotFlow: true);
        Assert.Equal("781", bar.rightScore.Text);

        bar.AddQuantity(200, last: false, 2);
        Assert.Equal("981", bar.rightScore.Text);
        // Another 200 would make 1181, but the last portion ends on the real score of 781 + 245 =
        // 1026, which is level with the own team.
        bar.AddQuantity(200, last: true, 2);
        Host.Steps(100);
        Assert.Equal(("1026", 0.5f, 0), (bar.rightScore.Text, bar.GetHomePossess(), ((ShareBar)bar.bar.Sprite!.Picture).OwnFlash));
    }

    [Fact]
    public void A_staged_result_reveals_its_outcome_and_returns_after_a_passing_one()
    {
        var events = new List<string>();
        VXEventDispatcher.Get().Subscribe(UIActionResult.Event.OnNarrationStarted, () => events.Add("started"));
        VXEventDispatcher.Get().Subscribe<ActionNarrationData.PlayType>(UIActionResult.Event.OnNarrationOutcomeStarted, type => events.Add($"{type}"));
        VXEventDispatcher.Get().Subscribe(UIActionResult.Event.OnNarrationCompleted, () => events.Add("completed"));
        var view = Create(UIActionResultContainer.BuildStage);
        var results = Managers.Get<ActionsManager>()!.GetActions<ActionResultData>();
        var (stopped, touchdown) = (results[0], results[1]);

        view.Setup(touchdown, animate: true);
        // The second setup restarts the animation; the first must not deliver an outcome or a
        // completion of its own any more.
        view.Setup(touchdown, animate: true);
        Assert.Equal(["started", "started"], events);
        Host.Steps(200);
        Assert.Equal(["started", "started", "TouchDown", "completed"], events);
        Assert.Equal(("+7", "3rd quarter", "Your play"), (view.awayResult.pointsText.Text, view.awayResult.quarterNumberText.Text, view.awayResult.driveText.Text));

        events.Clear();
        // A passing result covers the touchdown for a while without announcing a start or an
        // outcome. When its time is over, the touchdown returns and only the completion is
        // reported.
        view.SetupVolatile(stopped);
        Assert.Equal((false, true, false), (view.awayResult.Node.Active, view.homeResult.Node.Active, view.homeResult.points.Active));
        Host.Steps(260);
        Assert.Equal(["completed"], events);
        Assert.Equal((true, false), (view.awayResult.Node.Active, view.homeResult.Node.Active));

        view.Setup(stopped, animate: true);
        // Hiding in the middle of the narration still reports its completion, so that listeners
        // are not left waiting.
        view.HideActionResult();
        Assert.Equal(["completed", "started", "completed"], events);

        view.SetupVolatile(touchdown);
        Assert.Equal("6th play", view.awayResult.driveText.Text);
    }

    /// <summary>
    /// Builds the view in a template the size of the reference screen and returns the one found in
    /// the copy. What build returns belongs to the template and is ignored.
    /// </summary>
    static T Create<T>(Func<Node, T> build) where T : Component => Template.Of("page", page =>
    {
        page.Rect.Size = Screen.Reference;
        build(page);
    }).Copy().Below<T>()!;

    /// <summary>
    /// Hidden pins are left out, so the number of names is also the number of visible pins.
    /// </summary>
    static IEnumerable<string> Names(UIScrimmageIndicator.Side side) => side.pins.Where(pin => pin.Node.Active).Select(pin => pin.CurrentContent.Name);
}
