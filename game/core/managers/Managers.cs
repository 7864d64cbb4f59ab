using System.Diagnostics.CodeAnalysis;
using Gridora.Engine;

namespace Gridora.Core;

/// <summary>All managers, in the order of their creation.</summary>
public static class Managers
{
    static readonly List<BaseManager> managersList = [];

    static Managers() => Statics.OnReset(() =>
    {
        managersList.Clear();
        OnManagersListUpdated = null;
    });

    /// <summary>Raised after every addition, never on a removal.</summary>
    public static event Action? OnManagersListUpdated;

    public static void Add(BaseManager manager)
    {
        if (!manager.Alive() || managersList.Contains(manager))
            return;
        managersList.Add(manager);
        OnManagersListUpdated?.Invoke();
    }

    /// <summary>Does nothing if a manager of exactly this class is registered.</summary>
    public static void AddUnique<T>(T manager) where T : BaseManager
    {
        if (!managersList.Exists(known => known.Alive() && known.GetType() == typeof(T)))
            Add(manager);
    }

    public static void Remove(BaseManager manager) => managersList.Remove(manager);

    /// <summary>Returns the first manager that is assignable to this type and not destroyed.</summary>
    public static T? Get<T>() where T : class
    {
        foreach (var manager in managersList)
            if (manager is T found && manager.Alive())
                return found;
        return null;
    }

    public static BaseManager? Get(Type type)
    {
        foreach (var manager in managersList)
            if (type.IsInstanceOfType(manager) && manager.Alive())
                return manager;
        return null;
    }

    public static bool TryGet<T>([NotNullWhen(true)] out T? manager) where T : class => (manager = Get<T>()) is not null;

    public static bool TryGet(Type type, [NotNullWhen(true)] out BaseManager? manager) => (manager = Get(type)) is not null;
}
