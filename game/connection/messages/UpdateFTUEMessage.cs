using Varnu.Lobby;

namespace Gridora.Connection;

/// <summary>Reports the tutorial progress to the server. The response is ignored.</summary>
public sealed class UpdateFTUEMessage() : FromServerTcpMessage<FTUEResponse>(m => m.FtueResponse)
{
    public void Send(uint phase) => InternalSend(new() { FtueRequest = new() { Phase = phase } });
}
