/*
 * Disconnects the TCP client, if there is one.
 */
using Gridora.Connection;

namespace Gridora.DevTools;

public sealed class GR_NetworkCheats : BaseCheat
{
    public void RequestDisconnection() => Network.Tcp?.Disconnect();
}
