namespace Gridora.Home;

/// <summary>The play screen, as seen by the footer. Implemented by the slots manager.</summary>
public interface IPlayScreen
{
    /// <summary>
    /// Whether the player must stay on the screen: a spin is awaiting its response, the academy is unfinished, or a minigame is due.
    /// In the last case this call also continues to the minigame.
    /// </summary>
    bool KeepsPlayer();
}
