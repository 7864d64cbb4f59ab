namespace Gridora.Connection;

/// <summary>The address of the game server.</summary>
public sealed record NetworkSettings(string Address, int Port, bool UseSSL);
