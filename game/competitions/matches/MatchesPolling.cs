using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>
/// Tells when a match begins. The server never says so: it is seen on the clock. One match is watched at a time, so that a
/// frame costs the same whatever is on the list.
/// </summary>
public sealed class MatchesPolling : Component, IUpdatable, IDependantModule
{
    List<MatchScheduleData> matchesToCheck = [];
    int next;
    bool alreadyStarted;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager)];

    public void Enable()
    {
        Managers.Get<MatchesManager>()!.OnMatchesReceived += Refresh;
        Refresh();
    }

    public void Disable() => Managers.Get<MatchesManager>()!.OnMatchesReceived -= Refresh;

    void IUpdatable.OnUpdate()
    {
        if (next >= matchesToCheck.Count)
            return;
        var match = matchesToCheck[next];
        if (!alreadyStarted && match.IsLive)
        {
            alreadyStarted = true;
            Log.Info($"{match.Id} goes live");
            Managers.Get<MatchesManager>()?.OnMatchStarted?.Invoke(match.Id);
        }
        else if (match.HasFinished)
        {
            next++;
            alreadyStarted = false;
        }
    }

    void Refresh()
    {
        matchesToCheck = Managers.Get<MatchesManager>()!.GetMatches<MatchScheduleData>(sortedByDate: true);
        next = 0;
        alreadyStarted = false;
    }
}
