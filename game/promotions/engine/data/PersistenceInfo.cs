/*
 * Ties a frozen value to the events that drop it from the persistence manager, which registers the
 * events when it adds the entry and unregisters them when it removes it.
 */
namespace Gridora.Promotions;

/// <summary>A frozen game value and the events that discard it.</summary>
public sealed class PersistenceInfo(string key, string[] resetEvents, DataValue? value)
{
    public string Key => key;

    public string[] ResetEvents => resetEvents;

    public DataValue? Value => value;

    public void RegisterResetEvents()
    {
        // Passing this object as the subscriber lets UnregisterResetEvents remove exactly these
        // subscriptions.
        foreach (var name in resetEvents.Where(name => name.Length > 0))
            PromoEventDispatcher.Instance.AddSubscriber(name, (_, _) => PromoSystem.Instance.DataAccessPersistenceManager.RemovePersistenceKey(key), this);
    }

    public void UnregisterResetEvents()
    {
        foreach (var name in resetEvents)
            PromoEventDispatcher.Instance.RemoveSubscriber(name, this);
    }
}
