/*
 * Supplies the home page with its training rows and keeps them current. Enable registers two row
 * sources and subscribes to both managers; Disable takes all of it back. New training data and
 * subscription results lead to RefreshRows, while a start, an end, a closing, a collected reward
 * or a leaderboard change leads to RebindRows. Both do nothing unless the current page is a
 * UIMainPage.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Competitions;

/// <summary>Lists the trainings on the home page, and rebinds their rows when a training changes.</summary>
public sealed class HomeTrainings : Component, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(TrainingManager), typeof(BattleEventsManager)];

    /// <summary>
    /// Enable and Disable use both managers without a null check, so the two types in
    /// DependenceManagers have to be available by then.
    /// </summary>
    static TrainingManager Trainings => Managers.Get<TrainingManager>()!;

    static BattleEventsManager Events => Managers.Get<BattleEventsManager>()!;

    static UIMainPage? Home => UIWrapper.CurrentPage as UIMainPage;

    public void Enable()
    {
        HomeRows.Register(HomePlace.CurrentTraining, GetCurrentTraining);
        HomeRows.Register(HomePlace.ClosedTrainings, () => Trainings.GetAllTrainingData.Where(training => !training.IsOpen));
        Trainings.OnTrainingEventReceived += RefreshRows;
        Events.OnSubscribedEventSuccess += OnSubscribed;
        Events.OnSubscribeEventFailure += RefreshRows;
        Events.OnEventStarted += OnTrainingChanged;
        Events.OnEventEnded += OnTrainingChanged;
        Trainings.OnTrainingClosedForUser += OnTrainingChanged;
        Trainings.OnTrainingRewardCollected += OnTrainingChanged;
        Trainings.OnUserUpdate += OnLeaderboardChanged;
    }

    /// <summary>
    /// Mirrors Enable line by line. A handler that is added there but not removed here would run
    /// twice for each event after the next Enable.
    /// </summary>
    public void Disable()
    {
        HomeRows.Unregister(HomePlace.CurrentTraining);
        HomeRows.Unregister(HomePlace.ClosedTrainings);
        Trainings.OnTrainingEventReceived -= RefreshRows;
        Events.OnSubscribedEventSuccess -= OnSubscribed;
        Events.OnSubscribeEventFailure -= RefreshRows;
        Events.OnEventStarted -= OnTrainingChanged;
        Events.OnEventEnded -= OnTrainingChanged;
        Trainings.OnTrainingClosedForUser -= OnTrainingChanged;
        Trainings.OnTrainingRewardCollected -= OnTrainingChanged;
        Trainings.OnUserUpdate -= OnLeaderboardChanged;
    }

    /// <summary>Listed only once the subscription is confirmed, because the player has no rank to show before that.</summary>
    static IEnumerable<TrainingData> GetCurrentTraining() =>
        Trainings.GetTraining() is { } training && Events.IsSubscribedToEvent(training.Id) ? [training] : [];

    static void OnSubscribed(Varnu.BattleEvents.SubscribeEventResponse response) => RefreshRows();

    /// <summary>
    /// The id is not used: whichever training has changed, the whole list is rebound.
    /// </summary>
    static void OnTrainingChanged(string eventId) => RebindRows();

    static void OnLeaderboardChanged(BattleEventUserUpdateData update) => RebindRows();

    static void RefreshRows() => Home?.RefreshRows();

    static void RebindRows() => Home?.osa.Refresh(keepVelocity: true);
}
