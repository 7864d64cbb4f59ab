namespace Gridora.Connection;

/// <summary>Where the game server answers.</summary>
public sealed record NetworkSettings(string Address, int Port, bool UseSSL);
