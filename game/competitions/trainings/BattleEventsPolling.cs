/*
 * Compares the clock with a remembered stage for each training on every update, and raises the
 * manager's start and end callbacks when a stage changes.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>Detects from the clock when trainings start and end.</summary>
public sealed class BattleEventsPolling : Component
{
    enum Stage
    {
        Upcoming,
        Started,
        Ended,
    }

    IReadOnlyList<TrainingData> events = [];
    Stage[] stages = [];

    protected override void OnUpdate()
    {
        if (Managers.Get<BattleEventsManager>() is not { } manager)
            return;
        // Each server response creates a new list.
        if (manager.GetEvents != events)
        {
            // A new list puts every stage back to Upcoming, so a training that is already live is
            // reported as started again.
            events = manager.GetEvents;
            stages = new Stage[events.Count];
        }

        for (var i = 0; i < stages.Length; i++)
            if (stages[i] == Stage.Upcoming && events[i].IsLive)
            {
                stages[i] = Stage.Started;
                manager.OnEventStarted?.Invoke(events[i].Id);
            }
            else if (stages[i] != Stage.Ended && events[i].IsEnded)
            {
                // A training can get here straight from Upcoming, in which case just its end is
                // reported.
                stages[i] = Stage.Ended;
                manager.OnEventEnded?.Invoke(events[i].Id);
            }
    }
}
