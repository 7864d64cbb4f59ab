using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Gridora.Engine;

namespace Gridora.Promotions;

// Loads and saves the state of the offers. Each campaign has a storage domain of its own.
public sealed partial class PromoSystem
{
    public const string PromoSystemDomain = "PromoSystem";
    public const string TimestampSaveKey = "Timestamp";

    public void LoadSystemState()
    {
        if (LoadFromPromoSystemDomain(TimestampSaveKey, out long timestamp))
            CurrentTimestamp = timestamp;
        DataAccessPersistenceManager.LoadPersistenceKeys();
        ActionManager.LoadWaitingActions();
    }

    /// <summary>Adds the offers with their stored state. An invalid offer is logged and skipped, and a loaded one is left as it is.</summary>
    public void LoadStateWithConfiguration(IEnumerable<OfferConfig> configs)
    {
        foreach (var config in configs)
            if (CampaignValidator.Validate(config)
                && !Offers.Exists(offer => offer.Config.OfferName == config.OfferName && offer.Config.CampaignId == config.CampaignId))
                LoadOffer(config);
    }

    public void SaveAllData()
    {
        Offers.ForEach(SaveOffer);
        SaveTimestamp();
        DataAccessPersistenceManager.SavePersistenceKeys(Offers);
    }

    public void SaveAllDataAndCleanUp()
    {
        SaveAllData();
        CleanUp();
    }

    public void SaveOfferData(Offer offer)
    {
        SaveOffer(offer);
        SaveTimestamp();
    }

    public void SaveCampaignData(string campaignId)
    {
        Offers.FindAll(offer => offer.Config.CampaignId == campaignId).ForEach(SaveOffer);
        SaveTimestamp();
    }

    /// <summary>Deletes the current user's state of every campaign that is not listed.</summary>
    public void DeleteOldData(IEnumerable<string> newDomains)
    {
        foreach (var domain in StorageUtils.GetDomains().Except([PromoSystemDomain, .. newDomains]))
            StorageUtils.DeleteDomainFromDisk(domain);
        ActionManager.RemoveActionsOfDeletedOffers();
    }

    public void SaveInPromoSystemDomain<T>(string key, T value) => StorageUtils.SaveToDisk(value, key, PromoSystemDomain);

    /// <summary>A damaged record is logged and counts as absent, so that it can't keep the engine from starting.</summary>
    public bool LoadFromPromoSystemDomain<T>(string key, [MaybeNullWhen(false)] out T value)
    {
        try
        {
            return StorageUtils.LoadFromDisk(key, PromoSystemDomain, out value);
        }
        catch (JsonException e)
        {
            Log.Warning($"The stored promotion record {key} can't be read: {e.Message}");
            value = default;
            return false;
        }
    }

    public void DeleteFromPromoSystemDomain(string key) => StorageUtils.DeleteFromDisk(key, PromoSystemDomain);

    void LoadOffer(OfferConfig config)
    {
        Offer? stored;
        try
        {
            StorageUtils.LoadFromDisk(config.OfferName, config.CampaignId, out stored);
        }
        catch (JsonException e)
        {
            // Starting it afresh could sell a one-time offer twice.
            Log.Warning($"The offer {config.OfferName} is left out because its stored state can't be read: {e.Message}");
            return;
        }

        if (stored is null)
        {
            if (config.InstantiateOffer() is { } created)
                AddOffer(created);
            return;
        }

        stored.SetConfigAfterLoad(config);
        if (!config.ShouldInstanceOffer)
            return;
        AddOffer(stored);
        if (stored is { IsEnabled: true, OfferState: OfferState.Active } && PromoManager.DeliveryDelegate is { } delivery)
        {
            delivery.OfferSetStateActiveCallback?.Invoke(config);
            delivery.RequestVisualAssets(config);
        }
    }

    static void SaveOffer(Offer offer) => StorageUtils.SaveToDisk(offer, offer.Config.OfferName, offer.Config.CampaignId);

    void SaveTimestamp() => SaveInPromoSystemDomain(TimestampSaveKey, CurrentTimestamp);
}
