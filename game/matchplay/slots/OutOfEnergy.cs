using Gridora.Core;
using Gridora.Login;
using Gridora.Promotions;
using Gridora.Rewards;
using Gridora.Rules;
using Gridora.Shop;
using Gridora.Social;
using Gridora.Tutorial;
using Gridora.Ui;

namespace Gridora.MatchPlay;

/// <summary>Decides what a player who cannot pay for a spin is offered.</summary>
static class OutOfEnergy
{
    /// <summary>The shared preference with the time at which a guest was last asked to sign in.</summary>
    const string GuestIncentiveTimePrefId = "GuestIncentiveTimePrefId";

    public static bool IsFacebook => Managers.Get<StartupFlowManager>()?.LoginFlow?.CurrentIdSource == IdSource.Facebook;

    public static bool IncentiveIsInCooldown =>
        PlayerPrefWrapper.GetSharedString(GuestIncentiveTimePrefId) is { Length: > 0 } shown
        && (DateTimeUtils.GetCurrentTime() - DateTimeUtils.ConvertFromIso(shown)).TotalMinutes < Databases.GetSetting<GenericSettings>().CooldownMinutes;

    /// <summary>Tells the rules about the attack, and returns whether they started an offer for missing gold or energy.</summary>
    public static bool TryToTriggerPromo()
    {
        // A guest is first asked to sign in.
        if (GR_TutorialManager.Running is not null || !(IsFacebook || IncentiveIsInCooldown) || GR_PromoManager.Instance is not { } promos)
            return false;
        var inactive = Array.FindAll(["OutOfGold", "OutOfEnergy"], offerId => !promos.IsOfferActive(offerId));
        GR_RuledActions.Instance?.OnAttackButtonClicked();
        return inactive.Any(promos.IsOfferActive);
    }

    /// <summary>Opens the shop, or now and then asks a guest to sign in or a player to invite friends instead.</summary>
    public static void OpenShop()
    {
        // The shop falls back to its energy tab while no packs are on offer.
        Managers.Get<GR_NavigationManager>()?.SetShopActiveTab(UIShopPopup.PacksTab);
        var isInTutorial = GR_TutorialManager.Running is not null;
        if (!isInTutorial && IsFacebook && Managers.Get<FriendsTrackManager>() is { CanShowReferral: true } track)
        {
            UIWrapper.OpenPopup<UIFriendsReferralPopup>();
            track.UpdateDailySlotUsage();
            return;
        }

        if (isInTutorial || IsFacebook || IncentiveIsInCooldown)
        {
            OpenShopPopup();
            return;
        }

        PlayerPrefWrapper.SaveSharedString(GuestIncentiveTimePrefId, DateTimeUtils.GetCurrentTimeIso());
        PlayerPrefWrapper.SaveSharedData();
        UIWrapper.OpenPopup<UIGuestIncentivePopup>();
    }

    public static void OpenShopPopup() => UIWrapper.OpenPopup<UIShopPopup>();
}
