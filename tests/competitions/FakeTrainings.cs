/*
 * Builds training events and leaderboard rows and sends them through FakeServer as replies and
 * updates. Offer announces the visible trainings, Subscribed confirms that the player takes part,
 * and Push changes places on the leaderboard afterwards.
 */
using Gridora.Connection;
using Gridora.Tests.Player;
using Varnu.BattleEvents;

namespace Gridora.Tests.Competitions;

/// <summary>Builds trainings and delivers them to the game as server messages.</summary>
static class FakeTrainings
{
    /// <summary>
    /// Subscribed confirms this id, so a training meant to match it has to be built with it.
    /// </summary>
    public const string Camp = "training camp of today";

    /// <summary>
    /// The default tier is the one Subscribed reports for the player, so such rows share the
    /// player's tier.
    /// </summary>
    public static EventBoard.Types.RankItem Row(string id, uint score, uint tier = 2) => new() { UserId = id, TotalScore = score, Tier = tier };

    /// <summary>
    /// A training lasts 60 seconds: with startsIn at -1 it is running and has 59 left.
    /// </summary>
    public static Event Training(string id, double startsIn, bool isOpen = true) => new()
    {
        EventId = id,
        IsOpen = isOpen,
        ExpMultiplierPercentage = 200,
        Schedule = new() { Time = FakeSeason.At(startsIn), DurationInSeconds = 60 },
    };

    public static void Offer(params IEnumerable<Event> trainings) =>
        FakeServer.Send<VisibleEventsMessage>(new() { VisibleEventsResponse = new() { Events = { trainings } } });

    /// <summary>Confirms the player's subscription, with the given position and leaderboard.</summary>
    public static void Subscribed(
        uint place, params IEnumerable<EventBoard.Types.RankItem> board) => FakeServer.Send<SubscribeEventMessage>(new()
    {
        SubscribeEventResponse = new()
        {
            EventId = Camp,
            Status = new() { CurrentTier = 1, UserEventResult = new() { PositionInBoard = place, Tier = 2 }, EventBoard = new() { RankItems = { board } } },
        },
    });

    /// <summary>
    /// The value of last is sent as the update's start index, and the rows follow in the order
    /// given.
    /// </summary>
    public static void Push(uint last, params IEnumerable<EventBoard.Types.RankItem> places) => FakeServer.Send<EventUpdateMessage>(new()
    {
        EventUpdate = new() { UserUpdate = new() { BoardUpdate = new() { StartIndex = last, RankItems = { places } } } },
    });
}
