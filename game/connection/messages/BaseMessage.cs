using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Connection;

/// <summary>Base class of all requests to and messages from the server.</summary>
public abstract class BaseMessage
{
    protected static IOwnPlayer? OwnPlayer => ServiceImplementationHolder<IOwnPlayer>.Implementation;
}

/// <summary>A TCP message: sends a request, and receives every server message of the corresponding response type.</summary>
public abstract class BaseTcpMessage : BaseMessage
{
    public event Action<FromServer>? OnMessageReceived;

    public virtual void Receive(FromServer message) => Guarded.Raise(OnMessageReceived, message);

    protected static void InternalSend(FromClient message) => Network.Tcp?.Send(message);

    /// <inheritdoc cref="NetworkTcpManager.SendUntilAnswered"/>
    protected static void SendUntilAnswered(FromClient message, Predicate<FromServer> isAnswer) => Network.Tcp?.SendUntilAnswered(message, isAnswer);
}

/// <summary>Receives only the messages of its type that contain its payload.</summary>
public abstract class FromServerTcpMessage<T>(Func<FromServer, T?> parse) : BaseTcpMessage where T : class
{
    /// <summary>Returns the payload, or null if the message does not contain it.</summary>
    public T? Parse(FromServer message) => parse(message);

    public override void Receive(FromServer message)
    {
        if (Parse(message) is not null)
            base.Receive(message);
    }
}
