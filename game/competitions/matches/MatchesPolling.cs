using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>
/// Detects from the clock when a match starts, because the server sends no event for that. Only one match is checked at a time,
/// so the cost per frame does not depend on the number of matches.
/// </summary>
public sealed class MatchesPolling : Component, IDependantModule
{
    /// <summary>Clock adjustments smaller than this are routine and are ignored.</summary>
    static readonly TimeSpan clockTolerance = TimeSpan.FromSeconds(2);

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
        // After the clock is set back, finished matches are upcoming again, and the server may have rescheduled them.
        if (lastSeen - now > clockTolerance)
            Managers.Get<MatchesManager>()?.RefreshMatches();
        lastSeen = now;
        if (next >= matchesToCheck.Count)
            return;
        var match = matchesToCheck[next];
        if (!alreadyStarted && match.IsLive)
        {
            alreadyStarted = true;
            // If the local clock is behind, the result may have arrived already.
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
