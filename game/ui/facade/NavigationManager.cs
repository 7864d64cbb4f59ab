using Gridora.Core;

namespace Gridora.Ui;

/// <summary>
/// Passes arguments between screens: the caller stores a selection here and the opened screen reads it. Nothing is persisted.
/// </summary>
public class NavigationManager : BaseManager
{
    readonly Dictionary<Enum, Dictionary<Enum, object?>> playerInteractions = [];

    public void SetInteraction(Enum area, Enum key, object? value)
    {
        if (!playerInteractions.TryGetValue(area, out var values))
            playerInteractions[area] = values = [];
        values[key] = value;
    }

    /// <summary>The value, or the type's default when there is none.</summary>
    public T? GetInteraction<T>(Enum area, Enum key) =>
        playerInteractions.GetValueOrDefault(area)?.GetValueOrDefault(key) is T value ? value : default;

    public void RemoveInteraction(Enum area, Enum key) => playerInteractions.GetValueOrDefault(area)?.Remove(key);

    public void RemoveGameArea(Enum area) => playerInteractions.Remove(area);
}
