namespace Gridora.Connection;

/// <summary>How far a connection has come, including what the main thread has not been told yet.</summary>
/// <param name="LocalPort">0 until it is open, and if it could not be opened.</param>
/// <param name="Sent">The number of frames queued for sending.</param>
/// <param name="Received">The number of frames read.</param>
/// <param name="HasEnded">Whether it has failed or dropped.</param>
public readonly record struct TcpTraffic(int LocalPort, int Sent, int Received, bool HasEnded);
