namespace Gridora.Connection;

/// <summary>Receives connection events, on the main thread and in the order in which they occurred.</summary>
public interface ICommListener
{
    void OnConnectionSuccess();

    void OnConnectionFail(string reason);

    /// <summary>Called when an established connection drops unexpectedly.</summary>
    void OnDisconnection(string reason);

    void OnMessageRcv(FromServer message);
}
