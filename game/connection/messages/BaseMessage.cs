namespace Gridora.Connection;

/// <summary>Base of all that can be asked of the server or heard from it.</summary>
public abstract class BaseMessage;

/// <summary>A request over the line, and all messages of the kind that answers it.</summary>
public abstract class BaseTcpMessage : BaseMessage
{
    public Action<FromServer>? OnMessageReceived { get; set; }

    public virtual void Receive(FromServer message) => OnMessageReceived?.Invoke(message);

    protected static void InternalSend(FromClient message) => Network.Tcp?.Send(message);
}

/// <summary>Hears only those messages of its kind that have the part it is about.</summary>
public abstract class FromServerTcpMessage<T>(Func<FromServer, T?> parse) : BaseTcpMessage where T : class
{
    /// <summary>That part, or none when the message is for others.</summary>
    public T? Parse(FromServer message) => parse(message);

    public override void Receive(FromServer message)
    {
        if (Parse(message) is not null)
            base.Receive(message);
    }
}
