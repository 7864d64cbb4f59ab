/*
 * Keeps one entry per key, where DataNode looks up a frozen value or stores the first one it
 * reads. Entries enter through Add, which subscribes them to their reset events, and leave through
 * RemovePersistenceKey, which ends those subscriptions.
 */
using System.Diagnostics.CodeAnalysis;

namespace Gridora.Promotions;

/// <summary>Holds the frozen game values. Only those that a live offer lists survive a restart.</summary>
public sealed class DataAccessPersistenceManager
{
    public const string DataAccessPersistenceKey = "PersistenceInfo";

    readonly Dictionary<string, PersistenceInfo> infos = [];

    public void LoadPersistenceKeys()
    {
        if (PromoSystem.Instance.LoadFromPromoSystemDomain<List<PersistenceInfo>>(DataAccessPersistenceKey, out var stored))
            stored.ForEach(Add);
    }

    public void SavePersistenceKeys(IEnumerable<Offer> offers)
    {
        var keys = offers.Where(offer => !offer.IsOfferKilled).SelectMany(offer => offer.Config.PersistenceKeyIds).Distinct();
        PromoSystem.Instance.SaveInPromoSystemDomain(DataAccessPersistenceKey, keys.Where(infos.ContainsKey).Select(key => infos[key]).ToList());
    }

    /// <summary>
    /// A null value is stored too, so a game value that was missing at the first read stays frozen
    /// as missing.
    /// </summary>
    public void StoreDataAccessPersistenceInfo(string key, string[] resetEvents, object? value) =>
        Add(new PersistenceInfo(key, resetEvents, value is null ? null : new DataValue(value)));

    public bool TryToGetPersistenceInfo(string key, [NotNullWhen(true)] out PersistenceInfo? info) => infos.TryGetValue(key, out info);

    public void RemovePersistenceKey(string key)
    {
        if (infos.Remove(key, out var info))
            info.UnregisterResetEvents();
    }

    public void ClearPersistenceKeys() => infos.Keys.ToList().ForEach(RemovePersistenceKey);

    void Add(PersistenceInfo info)
    {
        // The old entry must go first. Otherwise its subscriptions would outlive it, and an event
        // that only the old entry named would discard the new value.
        RemovePersistenceKey(info.Key);
        infos[info.Key] = info;
        info.RegisterResetEvents();
    }
}
