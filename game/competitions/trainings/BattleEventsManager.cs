using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using Varnu.BattleEvents;

namespace Gridora.Competitions;

/// <summary>
/// Holds the trainings that the server offers and subscribes to all open ones; their updates reach the game through
/// <see cref="TrainingManager"/>. The start-up waits for the first response.
/// </summary>
public sealed class BattleEventsManager : BaseManager, IMandatorySetup
{
    const float TimeoutAfterSeconds = 4;

    /// <summary>The academy's local trainings, which the server does not know, have shorter ids than this.</summary>
    const int ShortestId = 15;

    bool isWaitingForResponse;
    bool onSetupCompletedInvoked;
    Routine? wait;
    string subscribedEventId = "";

    public event Action? OnEventsMessageSent;

    /// <summary>Raised before <see cref="GetEvents"/> is replaced.</summary>
    public event Action? OnEventsMessageReceived;

    public event Action<IReadOnlyList<TrainingData>>? OnEventsReceived;

    public event Action<Update>? OnUpdateReceived;

    public event Action<SubscribeEventResponse>? OnSubscribedEventSuccess;

    public event Action? OnSubscribeEventFailure;

    /// <summary>Detected from the clock by <see cref="BattleEventsPolling"/>.</summary>
    public Action<string>? OnEventStarted { get; set; }

    public Action<string>? OnEventEnded { get; set; }

    public Action<IMandatorySetup>? OnSetupCompleted { get; set; }

    /// <summary>The open trainings, in the server's order.</summary>
    public IReadOnlyList<TrainingData> GetEvents { get; private set; } = [];

    public bool IsActuallySubscribed => subscribedEventId.Length > 0;

    public bool IsSubscribedToEvent(string eventId) => eventId.Length > 0 && eventId == subscribedEventId;

    /// <summary>Resubscribes to the training after a reconnection. Returns false if there was no subscription.</summary>
    public bool SubscribeToEvent()
    {
        Subscribe(subscribedEventId);
        return IsActuallySubscribed;
    }

    /// <summary>Only forgets the subscription; the server is not notified.</summary>
    public void UnsubscribeFromEvent() => subscribedEventId = "";

    protected override void OnStarted()
    {
        Network.SubscribeToResponse<VisibleEventsMessage>(m => OnVisibleEventsReceived(m.VisibleEventsResponse));
        Network.SubscribeToResponse<SubscribeEventMessage>(m => OnSubscribed(m.SubscribeEventResponse));
        Network.SubscribeToResponse<SubscribeEventFailureMessage>(m => OnSubscriptionRefused(m.SubscribeEventResponse));
        Network.SubscribeToResponse<EventUpdateMessage>(m => OnUpdateReceived?.Invoke(m.EventUpdate));
        Network.SubscribeToResponse<DayPassedUpdateMessage>(_ => StartRoutine(RequestAtFrameEnd()));
        Network.SubscribeToResponse<TeamLeagueUpdateMessage>(m =>
        {
            if (m.TeamEvent.LeagueUpdate.Id.Length > 0)
                StartRoutine(RequestAtFrameEnd());
        });
        PlayerData.OnUserInfoReceive += OnUserInfoReceive;
        PlayerData.OnUserLoginChange += OnUserLoginChange;
        Managers.Get<GR_TutorialManager>()?.OnTutorialComplete += SendVisibleEventsRequest;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        PlayerData.OnUserInfoReceive -= OnUserInfoReceive;
        PlayerData.OnUserLoginChange -= OnUserLoginChange;
    }

    void OnUserInfoReceive(UserInfoData info) => SendVisibleEventsRequest();

    /// <summary>The new player's trainings have just been requested.</summary>
    void OnUserLoginChange()
    {
        GetEvents = [];
        Managers.Get<GR_NavigationManager>()?.SetTrainingSlot(false);
    }

    IEnumerator RequestAtFrameEnd()
    {
        yield return Wait.EndOfFrame;
        SendVisibleEventsRequest();
    }

    void SendVisibleEventsRequest()
    {
        if (GR_TutorialManager.Running is not null)
        {
            // The tutorial has no server trainings, so there is nothing to wait for.
            ReportSetup();
            return;
        }

        isWaitingForResponse = true;
        if (!onSetupCompletedInvoked)
        {
            Stop(wait);
            wait = StartRoutine(WaitForTimeout());
        }

        Network.GetMessage<VisibleEventsMessage>()?.Send("");
        OnEventsMessageSent?.Invoke();
    }

    IEnumerator WaitForTimeout()
    {
        yield return Wait.Seconds(TimeoutAfterSeconds);
        EndWaiting();
    }

    void OnVisibleEventsReceived(VisibleEventsResponse response)
    {
        OnEventsMessageReceived?.Invoke();
        var open = response.Events.Where(training => training.IsOpen).Select(training => new TrainingData(training)).ToList();
        GetEvents = open;
        foreach (var training in open)
            Subscribe(training.Id);
        if (open.Count == 0)
            ReportSetup();
        OnEventsReceived?.Invoke(open);
    }

    void OnSubscribed(SubscribeEventResponse response)
    {
        subscribedEventId = response.EventId;
        OnSubscribedEventSuccess?.Invoke(response);
        EndWaiting();
    }

    void OnSubscriptionRefused(SubscribeEventResponse response)
    {
        // After a reconnection, the refusal of a training that has ended can arrive after the confirmation of its successor.
        if (response.EventId == subscribedEventId || !GetEvents.Any(training => training.Id == subscribedEventId))
            UnsubscribeFromEvent();
        OnSubscribeEventFailure?.Invoke();
        EndWaiting();
    }

    static void Subscribe(string eventId)
    {
        if (eventId.Length >= ShortestId)
            Network.GetMessage<SubscribeEventMessage>()?.Send(eventId);
    }

    void EndWaiting()
    {
        if (!isWaitingForResponse)
            return;
        isWaitingForResponse = false;
        ReportSetup();
    }

    void ReportSetup()
    {
        if (onSetupCompletedInvoked)
            return;
        onSetupCompletedInvoked = true;
        OnSetupCompleted?.Invoke(this);
    }
}
