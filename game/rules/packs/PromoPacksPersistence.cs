using Gridora.Core;

namespace Gridora.Rules;

/// <summary>The state of one pack family. Rule actions initialize it, activate it, mark purchases and clear it.</summary>
public sealed class PromoPacksPersistence(string key, IReadOnlyList<PromoPacksOfferProductType> products)
    : SharedRecordPersistence<PromoPacksPersistenceData>(key)
{
    public bool IsActivated => Data is { OfferActivated: true };

    public bool IsExpired => Data is not null && UnixTimeHelper.Now >= Data.EndPromoTimestamp;

    IEnumerable<PromoPacksOfferProduct> Products => Data?.OfferProducts?.OfType<PromoPacksOfferProduct>() ?? [];

    /// <summary>Starts a new record, which ends with the team's match on that day of the main league, counted from 1.</summary>
    public void InitializeData(int lastMatchDay)
    {
        Data = new PromoPacksPersistenceData
        {
            EndPromoTimestamp = UnixTimeHelper.ToUnixTimestamp(PromoPacksUtils.GetEndPromoTimestamp(lastMatchDay)),
            OfferProducts = [.. products.Select(type => new PromoPacksOfferProduct { Type = type })],
        };
        SaveData();
    }

    public void SetPromoAsActive()
    {
        Data?.OfferActivated = true;
        SaveData();
    }

    public void SetProductAsBought(PromoPacksOfferProductType type)
    {
        Find(type)?.Purchased = true;
        SaveData();
    }

    public bool IsProductBought(PromoPacksOfferProductType type) => Find(type) is { Purchased: true };

    /// <summary>Also true without a record.</summary>
    public bool AreAllProductsBought() => Products.All(product => product.Purchased);

    PromoPacksOfferProduct? Find(PromoPacksOfferProductType type) => Products.FirstOrDefault(product => product.Type == type);
}
