namespace Gridora.Ui;

/// <summary>External links into the game, as seen by the UI layer.</summary>
public interface IAppLinks
{
    /// <summary>Opens the target of the pending link. Returns false if there is none or its target is unavailable.</summary>
    bool TryToOpenAppLink();
}
