namespace Gridora.Connection;

/// <summary>Hears what happens on the line, on the main thread and in the order in which it happened.</summary>
public interface ICommListener
{
    void OnConnectionSuccess();

    void OnConnectionFail(string reason);

    /// <summary>An established connection has ended, and not because it was asked to.</summary>
    void OnDisconnection(string reason);

    void OnMessageRcv(FromServer message);
}
