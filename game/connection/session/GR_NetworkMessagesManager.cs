/*
 * Keeps one flag that is raised when a spin is sent and cleared by its response. Connecting,
 * disconnecting, completing the start-up and entering another game state clear it too, so a lost
 * response cannot leave it raised for good. Enable and Disable must stay exact mirrors, or a
 * handler would remain attached.
 */
using Gridora.Core;

namespace Gridora.Connection;

/// <summary>Tracks whether a spin is waiting for its response; until it arrives the player must not leave the play screen.</summary>
public sealed class GR_NetworkMessagesManager : BaseManager, IDependantModule
{
    public bool SlotRequestIsPending { get; set; }

    /// <summary>
    /// Enable dereferences both of these managers without a null check.
    /// </summary>
    public IReadOnlyList<Type> DependenceManagers { get; } = [typeof(NetworkTcpBaseManager), typeof(StartupFlowManager)];

    public void Enable()
    {
        Managers.Get<NetworkTcpBaseManager>()!.OnConnectionSuccess += ResetSlotRequestIsPending;
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection += OnDisconnection;
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted += ResetSlotRequestIsPending;
        GameState.OnGameStateStart += OnGameStateStart;
        Network.SubscribeToResponse<SlotMessage>(OnSlotMessageReceived);
    }

    public void Disable()
    {
        Managers.Get<NetworkTcpBaseManager>()!.OnConnectionSuccess -= ResetSlotRequestIsPending;
        Managers.Get<NetworkTcpBaseManager>()!.OnDisconnection -= OnDisconnection;
        Managers.Get<StartupFlowManager>()!.StartupFlowCompleted -= ResetSlotRequestIsPending;
        GameState.OnGameStateStart -= OnGameStateStart;
        Network.UnsubscribeFromResponse<SlotMessage>(OnSlotMessageReceived);
    }

    public void ResetSlotRequestIsPending() => SlotRequestIsPending = false;

    public void OnSlotMessageSent() => SlotRequestIsPending = true;

    void OnSlotMessageReceived(FromServer message) => ResetSlotRequestIsPending();

    void OnDisconnection(string reason) => ResetSlotRequestIsPending();

    /// <summary>
    /// Starting SlotsState itself keeps a pending spin pending; the start of any other state drops
    /// it.
    /// </summary>
    void OnGameStateStart(BaseState state)
    {
        if (state is not SlotsState)
            ResetSlotRequestIsPending();
    }
}
