namespace Gridora.Services;

/// <summary>Carries callbacks from any thread to the main thread, which runs them once per frame.</summary>
public sealed class CallbackEvents
{
    readonly Lock gate = new();
    readonly Queue<Action> actions = [];

    public void AddEvent(Action? action)
    {
        if (action is null)
            return;
        lock (gate)
            actions.Enqueue(action);
    }

    /// <summary>Never blocks: while another thread holds the lock, the actions wait for the next frame.</summary>
    public void TryInvokeEvents()
    {
        if (!gate.TryEnter())
            return;
        try
        {
            while (actions.TryDequeue(out var action))
                action();
        }
        finally
        {
            gate.Exit();
        }
    }
}
