/*
 * Listens for claimed prizes between Enable and Disable, and opens the gold-pass offer when the
 * claimed rank is one of the configured tiers.
 */
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.SeasonPass;

/// <summary>Offers the gold pass after the claim of certain ranks.</summary>
public sealed class GR_UISeasonUpsellInitializer : UserInterfaceInitializer, IDependantModule
{
    public IReadOnlyList<Type> DependenceManagers => [typeof(LibrariesManager)];

    public void Enable() => GR_SeasonManager.Get()?.OnSeasonPrizeClaimed += OnSeasonPrizeClaimed;

    public void Disable() => GR_SeasonManager.Get()?.OnSeasonPrizeClaimed -= OnSeasonPrizeClaimed;

    protected override void OnPageShown(UIPage page) { }

    static void OnSeasonPrizeClaimed(ClaimedPrize prize)
    {
        // Pass owners never see the offer. Without configuration the comparison with true fails,
        // so nothing opens.
        if (GR_SeasonManager.Get() is { IsPremiumUser: false } season && season.GetConfigurationData()?.UpsellTiers.Contains(prize.Rank) == true)
            UIWrapper.OpenPopup<UISeasonUpsellingPopup>();
    }
}
