namespace Gridora.Promotions;

/// <summary>Reads the game values that campaign data tests. The game defines the method ids.</summary>
public interface IDataAccessDelegate
{
    /// <summary>False while the player's data is missing, as between two sessions. Offers are not evaluated then.</summary>
    bool HasData => true;

    /// <summary>Returns a bool, int, float, string or DateTime; null if there is no such value.</summary>
    object? Execute(int methodId, object[] parameters);
}
