/*
 * Answers the training requests of clients and hooks the simulation in Trainings to the clock.
 * List obtains the training from Trainings.Current, while the other requests look up the caller's
 * stored one and compare its event id, so an outdated id finds nothing. What a client follows or
 * trains in is kept on its connection, but IsJoined belongs to the stored training.
 */
using Reason = Varnu.BattleEvents.Failure.Types.Reason;

namespace Gridora.Server;

/// <summary>Trainings: their list, subscription, leaderboard and reward switch.</summary>
sealed class TrainingFeature : Feature
{
    public override void Register(Registry registry)
    {
        registry.Request(RequestType.VisibleEventsRequest, (caller, _) => List(caller));
        registry.Request(RequestType.SubscribeEventRequest, (caller, request) => Subscribe(caller, request.SubscribeEventRequest.EventId));
        registry.Request(RequestType.UnsubscribeEventRequest, (caller, _) => caller.Connection.FollowsTraining = null);
        registry.Request(RequestType.EventScoreboardRequest, (caller, request) => caller.Reply(new()
        {
            EventScoreboardResponse = Find(caller, request.EventScoreboardRequest.EventId) is { } training
                ? new() { Scoreboard = training.ToScoreboard(caller.World) }
                : new() { Failure = new() { Reason = Reason.NotEligible } },
        }));
        registry.Request(RequestType.EnableTrainingRewardRequest, (caller, request) => Join(caller, request.EnableTrainingRewardRequest.EventId));
        // Clears only the connection's mark. The training's IsJoined stays true, so leaving the
        // screen does not undo the joining.
        registry.Request(RequestType.DisableTrainingRewardRequest, (caller, _) => caller.Connection.TrainsIn = null);
        registry.On<PlayerRenamed>((world, renamed) =>
        {
            // The board holds its own copy of each name, so a rename must be repeated here. Rows
            // cannot be changed in place; the player's own is replaced by a copy, which keeps its
            // yards and position.
            if (world.Records.Find<Training>(renamed.Player.Id) is { } training)
                training.Board = training.Board.ConvertAll(row => row.Id == training.Id ? row with { Name = renamed.Player.Name } : row);
        });
        registry.On<ClockSetBack>(Trainings.OnClockSetBack);
        registry.EverySecond(Trainings.Tick);
    }

    /// <summary>Null unless it is the caller's own training.</summary>
    static Training? Find(Caller caller, string eventId) =>
        caller.World.Records.Find<Training>(caller.PlayerId!) is { } training && training.EventId == eventId ? training : null;

    static void List(Caller caller)
    {
        var training = Trainings.Current(caller.World, caller.Player);
        // The client does not subscribe to a closed training, but must learn of the next one.
        if (training.IsOver)
            caller.Connection.FollowsTraining = training.EventId;
        caller.Reply(training.ToList(caller.World));
    }

    static void Subscribe(Caller caller, string eventId)
    {
        if (Find(caller, eventId) is not { } training)
        {
            caller.Reply(new() { SubscribeEventResponse = new() { EventId = eventId, Failure = new() { Reason = Reason.NotEligible } } });
            return;
        }

        caller.Connection.FollowsTraining = eventId;
        caller.Reply(new() { SubscribeEventResponse = new() { EventId = eventId, Status = training.ToStatus() } });
    }

    static void Join(Caller caller, string eventId)
    {
        // An id that does not match is ignored without a reply, unlike in Subscribe.
        if (Find(caller, eventId) is not { } training)
            return;
        caller.Connection.TrainsIn = eventId;
        training.IsJoined = true;
        // A training that has already started is run at once. Before the start, joining only sets
        // the marks above.
        if (caller.World.Now >= training.Start)
            Trainings.Run(caller.World, training);
    }
}
