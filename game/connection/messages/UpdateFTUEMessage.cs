using Varnu.Lobby;

namespace Gridora.Connection;

/// <summary>Tells the server how far the player has got. Nobody waits for the answer.</summary>
public sealed class UpdateFTUEMessage() : FromServerTcpMessage<FTUEResponse>(m => m.FtueResponse)
{
    public void Send(uint phase) => InternalSend(new() { FtueRequest = new() { Phase = phase } });
}
