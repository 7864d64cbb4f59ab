namespace Gridora.Home;

/// <summary>What the footer has to know of the play screen. The manager of the slots is one.</summary>
public interface IPlayScreen
{
    /// <summary>
    /// Whether the player can't leave now: a spin waits for its answer, the academy is not done, or a minigame is due, which
    /// this call then goes on with.
    /// </summary>
    bool KeepsPlayer();
}
