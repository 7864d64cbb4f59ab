using Gridora.Competitions;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Tests.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Varnu.BattleEvents;

namespace Gridora.Tests.Competitions;

public class TrainingsTest : UiTest
{
    const string Camp = "training camp of today";

    readonly List<string> told = [];

    public TrainingsTest()
    {
        News.Session(News.Own);
        Manager.OnUserRankUpdated += (place, tier, isNewTier) => told.Add($"{place} in {tier}{(isNewTier ? "!" : "")}");
        Managers.Get<BattleEventsManager>()!.OnEventStarted += id => told.Add("starts");
        Managers.Get<BattleEventsManager>()!.OnEventEnded += id => told.Add("ends");
    }

    static TrainingManager Manager => Managers.Get<TrainingManager>()!;

    static EventBoard.Types.RankItem Row(string id, uint score, uint tier = 2) => new() { UserId = id, TotalScore = score, Tier = tier };

    internal static Event Training(string id, double startsIn, bool isOpen = true) => new()
    {
        EventId = id,
        IsOpen = isOpen,
        ExpMultiplierPercentage = 200,
        Schedule = new() { Time = News.At(startsIn), DurationInSeconds = 60 },
    };

    internal static void Offer(params IEnumerable<Event> trainings) =>
        ServerNews.Hear<VisibleEventsMessage>(new() { VisibleEventsResponse = new() { Events = { trainings } } });

    /// <summary>Lets the player in, at the place given among others.</summary>
    static void LetIn(uint place, params IEnumerable<EventBoard.Types.RankItem> board) => ServerNews.Hear<SubscribeEventMessage>(new()
    {
        SubscribeEventResponse = new()
        {
            EventId = Camp,
            Status = new() { CurrentTier = 1, UserEventResult = new() { PositionInBoard = place, Tier = 2 }, EventBoard = new() { RankItems = { board } } },
        },
    });

    static void Push(uint last, params IEnumerable<EventBoard.Types.RankItem> places) => ServerNews.Hear<EventUpdateMessage>(new()
    {
        EventUpdate = new() { UserUpdate = new() { BoardUpdate = new() { StartIndex = last, RankItems = { places } } } },
    });

    [Fact]
    public void The_board_changes_place_by_place()
    {
        var me = ServerNews.Juno.Id;
        Offer(Training(Camp, -1));
        LetIn(3, Row("a", 300), Row("b", 200), Row(me, 100));
        Push(3, Row(me, 250), Row("b", 200));
        Assert.Equal(["a", me, "b"], Manager.GetRankedUsers().Select(user => user.Id));
        Assert.Equal((150u, 0u), (Manager.GetAndResetUserDeltaScore(), Manager.GetAndResetUserDeltaScore()));

        Push(9, Row("nobody", 1));
        Push(2, Row(me, 350, tier: 1), Row("a", 300));
        Assert.Equal(["2 in 2", "1 in 1!"], told);
    }

    [Fact]
    public void Whoever_is_new_on_the_board_begins_at_nothing()
    {
        var me = ServerNews.Juno.Id;
        LetIn(1, Row(me, 500), Row("a", 300));
        LetIn(0, Row("a", 300), Row("b", 200));
        Push(2, Row(me, 40));
        Assert.Equal(40u, Manager.GetAndResetUserDeltaScore());
    }

    [Fact]
    public void The_clock_starts_and_ends_a_training()
    {
        Offer(Training(Camp, 10), Training("closed", -1, isOpen: false));
        Host.Step(9);
        Assert.Empty(told);
        Host.Step(2);
        Host.Step(60);
        Host.Step(60);
        Assert.Equal(["starts", "ends"], told);
    }

    [Fact]
    public void The_home_page_lists_the_training_that_the_player_is_in()
    {
        UIWrapper.OpenPage<UIMainPage>();
        var home = (UIMainPage)UIWrapper.CurrentPage!;
        Offer(Training(Camp, -1));
        Assert.Empty(home.osa.Data!);
        LetIn(2, Row("a", 1340), Row(ServerNews.Juno.Id, 1000));
        Host.Steps(40);
        Shot("training");
        var card = home.osa.VisibleRow(0)!.Root.Get<UITrainingMatchItem>()!.card;
        Assert.Equal(["Stadium 2", "2x experience", "2", "340 yd to the next place"], [card.stadium.Text, card.bonus.Text, card.place.Text, card.note.Text]);

        Offer();
        Assert.Empty(home.osa.Data!);
    }
}
