/*
 * Checks where the footer's play button leads, given the matches, trainings and plays the game
 * knows of, and that the leagues button clears its badge. The constructor logs in a member of the
 * team Own and opens the main page. A test then delivers its matches or trainings, taps a button
 * and reads the subscribed match or the type of the open page. Matches and trainings last 60
 * seconds, so an offset of -10 means live and 20 means still to come.
 */
using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Home;
using Gridora.MatchPlay;
using Gridora.Tests.MatchPlay;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;

namespace Gridora.Tests.Competitions;

public class FooterTest : UiTest
{
    /// <summary>
    /// Searches the footer on each use, and throws unless it holds exactly one such button.
    /// </summary>
    static UIFooterButtonBase Play => UIWrapper.Footer!.uiFooterButtonBaseList.OfType<GR_UIFooterPlayButton>().Single();

    static UIFooterButtonBase Leagues => UIWrapper.Footer!.uiFooterButtonBaseList.OfType<GR_UIFooterCompetitionsButton>().Single();

    public FooterTest()
    {
        FakeSeason.Session(FakeSeason.Own);
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(30);
    }

    [Fact]
    public void The_play_button_subscribes_to_the_teams_next_match()
    {
        Assert.False(Play.button.Interactable);
        // This match is live, but neither side is the player's team, so it must be passed over.
        // "later" comes first in the message to show that the start time decides, not the order of
        // delivery.
        var others = FakeSeason.Match("others", -10);
        others.Team1.Id = "somebody";
        FakeServer.Matches(FakeSeason.Match("later", 100), others, FakeSeason.Match("next", 20));
        Host.Tap(Play.Node);
        Assert.Equal("next", Managers.Get<MatchSubscriptionManager>()!.SubscribedMatchId);
        Assert.IsType<UIActionsPage>(UIWrapper.CurrentPage);

        FakeServer.Matches();
        Assert.False(Play.button.Interactable);
    }

    [Fact]
    public void A_click_on_the_play_button_while_the_connection_drops_does_not_open_the_training()
    {
        FakeServer.Matches(FakeSeason.Match("live", -10));
        FakeTrainings.Offer(FakeTrainings.Training("camp", -1));
        // Raises the disconnection by hand, with a live match and a running training both known;
        // the tap must still choose the match.
        Network.Tcp!.OnDisconnection!("lost");
        Host.Tap(Play.Node);
        Assert.Equal("live", Managers.Get<MatchSubscriptionManager>()!.SubscribedMatchId);
    }

    [Fact]
    public void Without_a_match_the_play_button_is_enabled_while_a_training_runs()
    {
        FakeTrainings.Offer(FakeTrainings.Training("camp", -1));
        Assert.True(Play.button.Interactable);
        // The training has 59 seconds left, so 120 seconds carry the clock past its end; the
        // button is checked one frame later.
        Host.Step(120);
        Host.Step();
        Assert.False(Play.button.Interactable);
    }

    [Fact]
    public void Tapping_the_leagues_button_clears_its_badge()
    {
        Leagues.SetBadge(3);
        Host.Tap(Leagues.Node);
        Assert.False(Leagues.badge!.Node.Parent!.Active);
        Assert.IsType<UILeaguesPage>(UIWrapper.CurrentPage);
    }

    [Theory]
    [InlineData(-10, "", "first")]
    [InlineData(-10, "later", "first")]
    [InlineData(20, "", "later")]
    [InlineData(20, "others", "later")]
    public void The_play_button_returns_to_a_coming_match_only_while_none_is_live(int firstStartsIn, string subscribed, string opened)
    {
        // If "first" began 10 seconds ago, it wins whatever was subscribed before. If it is 20
        // seconds away, the button goes back to "later", the match visited earlier, although
        // "first" starts sooner.
        FakeServer.Matches(FakeSeason.Match("first", firstStartsIn), FakeSeason.Match("later", 100));
        var subscription = Managers.Get<MatchSubscriptionManager>()!;
        subscription.SubscribeToMatch("later");
        // The server's confirmation completes the subscription before it is given up again.
        FakeServer.Send<SubscribeMatchMessage>(new() { SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = "later" } } });
        subscription.UnsubscribeFromCurrentMatch();
        subscription.SubscribeToMatch(subscribed);
        Host.Tap(Play.Node);
        Assert.Equal(opened, subscription.SubscribedMatchId);
    }

    [Theory]
    [InlineData("p8", true, typeof(UISlotsPage)), InlineData("p10", true, typeof(UIActionsPage)), InlineData("p10", false, typeof(UISlotsPage))]
    public void The_play_button_returns_to_a_coming_play_only_while_none_is_live(string joined, bool isOneLive, Type opened)
    {
        FakeServer.Matches(FakeSeason.Match("live", -10));
        // Leaving out the first eight plays leaves none live, and then the joined "p10" is opened
        // again. With all of them present "p10" gives way to the actions page, while "p8" is still
        // opened.
        FakePlays.Follow("live", FakePlays.Match().Skip(isOneLive ? 0 : 8));
        Managers.Get<ActionsManager>()!.JoinAction(joined);
        Host.Tap(Play.Node);
        Assert.IsType(opened, UIWrapper.CurrentPage);
    }

    [Theory]
    [InlineData(-10, typeof(UISlotsPage)), InlineData(20, typeof(UIActionsPage))]
    public void The_play_button_returns_to_a_training_only_if_it_has_begun(int startsIn, Type opened)
    {
        FakeServer.Matches(FakeSeason.Match("live", -10));
        Managers.Get<MatchSubscriptionManager>()!.SubscribeToMatch("live");
        FakeServer.Send<SubscribeMatchMessage>(new() { SubscribeMatchResponse = new() { SubscribedMatch = new() { MatchId = "live" } } });
        FakeTrainings.Offer(FakeTrainings.Training("camp", startsIn));
        // Visits the training and goes home again, so the button has both a training and a live
        // match to return to. Begun 10 seconds ago, the training wins; 20 seconds away, it gives
        // way to the match.
        UITrainingMatchItem.Open(Managers.Get<TrainingManager>()!.GetTraining()!);
        UIWrapper.OpenPage<UIMainPage>();
        Host.Steps(30);
        Host.Tap(Play.Node);
        Assert.IsType(opened, UIWrapper.CurrentPage);
    }
}
