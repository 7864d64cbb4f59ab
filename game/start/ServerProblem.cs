namespace Gridora.Start;

/// <summary>What keeps the built-in server from starting.</summary>
public enum ServerProblem
{
    None,
    DamagedWorld,
    FullDisk,
}
