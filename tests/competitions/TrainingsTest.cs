/*
 * Checks the training manager and the home page's training card against fake server messages,
 * without a running server. Offer lists the trainings, Subscribed delivers a whole board with the
 * player's own place, and Push changes some of its rows. The constructor starts a session and
 * records rank changes, starts and ends in events, which the tests compare as short texts.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Home;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using static Gridora.Tests.Competitions.FakeTrainings;

namespace Gridora.Tests.Competitions;

public class TrainingsTest : UiTest
{
    readonly List<string> events = [];

    public TrainingsTest()
    {
        FakeSeason.Session(FakeSeason.Own);
        // The exclamation mark stands for a change of tier, so "1 in 1!" means place 1 after
        // moving into tier 1.
        Manager.OnUserRankUpdated += (place, tier, isNewTier) => events.Add($"{place} in {tier}{(isNewTier ? "!" : "")}");
        Managers.Get<BattleEventsManager>()!.OnEventStarted += id => events.Add("starts");
        Managers.Get<BattleEventsManager>()!.OnEventEnded += id => events.Add("ends");
    }

    static TrainingManager Manager => Managers.Get<TrainingManager>()!;

    [Fact]
    public void Leaderboard_updates_are_applied_by_position()
    {
        var me = FakeServer.Juno.Id;
        Offer(Training(Camp, -1));
        Subscribed(3, Row("a", 300), Row("b", 200), Row(me, 100));
        // The number is the place of the last row sent: the player moves to place 2 and b to place
        // 3.
        Push(3, Row(me, 250), Row("b", 200));
        Assert.Equal(["a", me, "b"], Manager.GetRankedUsers().Select(user => user.Id));
        // The score grew from 100 to 250. Reading the difference also clears it, so the second
        // call returns 0.
        Assert.Equal((150u, 0u), (Manager.GetAndResetUserDeltaScore(), Manager.GetAndResetUserDeltaScore()));

        Push(9, Row("nobody", 1));
        Push(2, Row(me, 350, tier: 1), Row("a", 300));
        // The row for place 9 lies beyond the board of three and must leave no event.
        Assert.Equal(["2 in 2", "1 in 1!"], events);
    }

    [Fact]
    public void A_player_who_is_new_on_the_leaderboard_starts_from_zero()
    {
        var me = FakeServer.Juno.Id;
        Subscribed(1, Row(me, 500), Row("a", 300));
        // Place 0 means that the player is not on the board. The 500 from before must be
        // forgotten, so the later 40 count in full.
        Subscribed(0, Row("a", 300), Row("b", 200));
        Push(2, Row(me, 40));
        Assert.Equal(40u, Manager.GetAndResetUserDeltaScore());
    }

    [Fact]
    public void The_clock_starts_and_ends_a_training()
    {
        // The camp starts after 10 seconds: nothing has happened at 9, and it has started at 11
        // and ended by 131. The closed training must add no events of its own.
        Offer(Training(Camp, 10), Training("closed", -1, isOpen: false));
        Host.Step(9);
        Assert.Empty(events);
        Host.Step(2);
        Host.Step(60);
        Host.Step(60);
        Assert.Equal(["starts", "ends"], events);
    }

    [Theory]
    [InlineData(Camp, false), InlineData("training camp of yesterday", true)]
    public void A_refusal_ends_the_subscription_to_that_training_only(string refused, bool staysListed)
    {
        UIWrapper.OpenPage<UIMainPage>();
        Offer(Training(Camp, -1));
        Subscribed(1, Row(FakeServer.Juno.Id, 1000));
        FakeServer.Send<Gridora.Connection.SubscribeEventFailureMessage>(new() { SubscribeEventResponse = new() { EventId = refused, Failure = new() } });
        // The refusal is matched by its training id, so one that arrives late for another training
        // must not remove the current one.
        Assert.Equal(staysListed, ((UIMainPage)UIWrapper.CurrentPage!).osa.Data!.Any());
        Assert.Equal(staysListed, Managers.Get<BattleEventsManager>()!.SubscribeToEvent());
    }

    [Fact]
    public void The_home_page_lists_the_training_that_the_player_is_in()
    {
        UIWrapper.OpenPage<UIMainPage>();
        var home = (UIMainPage)UIWrapper.CurrentPage!;
        Offer(Training(Camp, -1));
        // An offer alone does not put a training on the home page; the subscription does.
        Assert.Empty(home.osa.Data!);
        Subscribed(2, Row("a", 1340), Row(FakeServer.Juno.Id, 1000), Row("b", 990));
        Host.Steps(40);
        var card = home.osa.VisibleRow(0)!.Root.Get<UITrainingMatchItem>()!.card;
        // Passing takes one yard more than the gap: 1340 - 1000 + 1 = 341.
        Assert.Equal(["Stadium 2", "2x experience", "2", "341 yards to the next place"], [card.stadium.Text, card.bonus.Text, card.place.Text, card.note.Text]);

        Push(3, Row("b", 1010), Row(FakeServer.Juno.Id, 1000));
        Assert.Equal(("3", "11 yards to the next place"), (card.place.Text, card.note.Text));
        // Only the rival's row changes here, yet the player's note must follow: 1020 - 1000 + 1 =
        // 21.
        Push(2, Row("b", 1020));
        Assert.Equal("21 yards to the next place", card.note.Text);

        Offer();
        Assert.Empty(home.osa.Data!);
    }
}
