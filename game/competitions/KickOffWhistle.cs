using Gridora.Core;
using Gridora.Engine;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Blows the whistle when one of the club's matches or a training starts.</summary>
public sealed class KickOffWhistle : Component, IDependantModule
{
    static readonly SoundCue whistle = new("sfx_whistle", 0.7f);

    /// <summary>The managers also report a start for whatever is already live when its list arrives.</summary>
    static readonly TimeSpan maxDelay = TimeSpan.FromSeconds(3);

    DateTime lastStart;

    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(MatchesManager), typeof(BattleEventsManager)];

    static MatchesManager Matches => Managers.Get<MatchesManager>()!;
    static BattleEventsManager Events => Managers.Get<BattleEventsManager>()!;

    public void Enable()
    {
        Matches.OnMatchStarted += OnMatchStarted;
        Events.OnEventStarted += OnEventStarted;
    }

    public void Disable()
    {
        Matches.OnMatchStarted -= OnMatchStarted;
        Events.OnEventStarted -= OnEventStarted;
    }

    void OnMatchStarted(string matchId) => Blow((Matches.GetMatch(matchId) as MatchScheduleData)?.Schedule.StartDateTime);

    void OnEventStarted(string eventId) => Blow(Events.GetEvents.FirstOrDefault(training => training.Id == eventId)?.StartDate);

    void Blow(DateTime? startTime)
    {
        if (startTime is not { } start || start == lastStart || DateTimeUtils.GetCurrentTime() - start > maxDelay)
            return;
        lastStart = start;
        // The tutorial keeps the player out of the real matches.
        if (GR_TutorialManager.Running is null)
            Managers.Get<AudioManager>()?.PlaySound(whistle.Name, whistle.Volume, whistle.Pitch);
    }
}
