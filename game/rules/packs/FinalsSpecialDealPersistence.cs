using Gridora.Core;

namespace Gridora.Rules;

/// <summary>The state of the deal that is offered during a final.</summary>
public sealed class FinalsSpecialDealPersistence() : SharedRecordPersistence<FinalsSpecialDealData>(PpkDataFinalsSpecialDeal)
{
    const string PpkDataFinalsSpecialDeal = "ppk_finals_special_deal_data";
    const string PpkMatchId = "ppk_match_id";

    public static void SaveCurrentMatchId()
    {
        if (MatchFacts.CurrentMatch is not { } match)
            return;
        PlayerPrefWrapper.SaveSharedString(PpkMatchId, match.Id);
        PlayerPrefWrapper.SaveSharedData();
    }

    /// <summary>Deletes the id that <see cref="SaveCurrentMatchId"/> stored, and returns whether that match is still visible.</summary>
    public static bool ConsumeSavedMatchId()
    {
        if (PlayerPrefWrapper.GetSharedString(PpkMatchId) is not { Length: > 0 } id)
            return false;
        PlayerPrefWrapper.DeleteSharedKeyIfPresent(PpkMatchId);
        var isVisible = MatchFacts.Matches.GetMatches().Exists(match => match.Id == id);
        if (!isVisible)
            PlayerPrefWrapper.DeleteSharedKeyIfPresent("ppk_match_subscription_" + id);
        PlayerPrefWrapper.SaveSharedData();
        return isVisible;
    }

    /// <summary>Starts a new record for the current match, if there is one.</summary>
    public void InitializeData()
    {
        if (MatchFacts.CurrentMatch is not { } match)
            return;
        Data = new FinalsSpecialDealData { MatchId = match.Id, Timestamp = UnixTimeHelper.ToUnixTimestamp(DateTimeUtils.GetCurrentTime()) };
        SaveData();
    }

    public void SetPromoAsActive()
    {
        Data?.OfferActivated = true;
        SaveData();
    }

    public void SetPromoAsBought()
    {
        Data?.OfferPurchased = true;
        SaveData();
    }
}
