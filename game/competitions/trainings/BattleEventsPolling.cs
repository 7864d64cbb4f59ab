using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>Tells when trainings begin and end, which is seen on the clock.</summary>
public sealed class BattleEventsPolling : Component, IUpdatable, IDependantModule
{
    enum Stage
    {
        ToCome,
        Started,
        Ended,
    }

    IReadOnlyList<TrainingData> events = [];
    Stage[] stages = [];

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(BattleEventsManager)];

    public void Enable()
    {
        Managers.Get<BattleEventsManager>()!.OnEventsReceived += Refresh;
        Refresh(Managers.Get<BattleEventsManager>()!.GetEvents);
    }

    public void Disable() => Managers.Get<BattleEventsManager>()!.OnEventsReceived -= Refresh;

    void IUpdatable.OnUpdate()
    {
        for (var i = 0; i < events.Count; i++)
            if (stages[i] == Stage.ToCome && events[i].IsLive)
            {
                stages[i] = Stage.Started;
                Managers.Get<BattleEventsManager>()?.OnEventStarted?.Invoke(events[i].Id);
            }
            else if (stages[i] != Stage.Ended && events[i].IsEnded)
            {
                stages[i] = Stage.Ended;
                Managers.Get<BattleEventsManager>()?.OnEventEnded?.Invoke(events[i].Id);
            }
    }

    void Refresh(IReadOnlyList<TrainingData> received)
    {
        events = received;
        stages = new Stage[received.Count];
    }
}
