using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>
/// Tells when a match begins. The server never says so: it is seen on the clock. One match is watched at a time, so that a
/// frame costs the same whatever is on the list.
/// </summary>
public sealed class MatchesPolling : Component, IDependantModule
{
    /// <summary>Machines put their clocks right by less than this all the time.</summary>
    static readonly TimeSpan leap = TimeSpan.FromSeconds(2);

    List<MatchScheduleData> matchesToCheck = [];
    DateTime lastSeen;
    int next;
    bool alreadyStarted;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager)];

    public void Enable()
    {
        Managers.Get<MatchesManager>()!.OnMatchesReceived += Refresh;
        Refresh();
    }

    public void Disable() => Managers.Get<MatchesManager>()!.OnMatchesReceived -= Refresh;

    protected override void OnUpdate()
    {
        var now = DateTimeUtils.GetCurrentTime();
        // Set back, the clock brings matches again that were over, and the server may play them at other times.
        if (lastSeen - now > leap)
            Managers.Get<MatchesManager>()?.RefreshMatches();
        lastSeen = now;
        if (next >= matchesToCheck.Count)
            return;
        var match = matchesToCheck[next];
        if (!alreadyStarted && match.IsLive)
        {
            alreadyStarted = true;
            // With a clock that is behind, the result may have come already.
            if (Managers.Get<MatchesManager>() is not { } matches || matches.GetOnGoingMatchSchedule(match.Id) is null)
                return;
            Log.Info($"{match.Id} goes live");
            matches.OnMatchStarted?.Invoke(match.Id);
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
