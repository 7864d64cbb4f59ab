using Gridora.Engine;

namespace Gridora.Core;

/// <summary>Refreshes cached records through their manager.</summary>
public abstract class DataUpdater<T> where T : BaseManager
{
    public T? managerToUpdate;

    /// <summary>The assigned manager while it is alive, otherwise the registered one.</summary>
    public T? ManagerToUpdate => managerToUpdate.Alive() ? managerToUpdate : Managers.Get<T>();

    public abstract void DataUpdate(string[] ids);
}
