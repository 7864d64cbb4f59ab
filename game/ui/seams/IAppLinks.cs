namespace Gridora.Ui;

/// <summary>Links from outside that lead into the game. Their manager is one.</summary>
public interface IAppLinks
{
    /// <summary>Opens the screens that a link waiting to be followed names. False when there is none, or it leads nowhere now.</summary>
    bool TryToOpenAppLink();
}
