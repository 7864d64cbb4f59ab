namespace Gridora.Server;

/// <summary>The saved world is corrupt. <see cref="GameServer.SetWorldAside"/> makes room for a new one.</summary>
public sealed class DamagedWorldException(string path, Exception? cause = null)
    : IOException($"The world in {path} is damaged. Restore it from a backup, or rename its folder to start a new world.", cause);
