using Gridora.SeasonPass;

namespace Gridora.Shop;

/// <summary>The free energy that the server grants at intervals while the player has less than the limit.</summary>
public static class EnergyRefill
{
    public static int Max => ShopGenericsReader.Get.GetInt("energyRefillMax", 50);

    /// <summary>The energy of one refill. The gold pass multiplies it.</summary>
    public static int Step => Math.Max(1, ShopGenericsReader.Get.GetInt("energyRefillStep", 5) * PassMultiplier);

    /// <summary>The seconds between two refills.</summary>
    public static int Interval => ShopGenericsReader.Get.GetInt("energyRefillTime", 3600);

    static int PassMultiplier =>
        GR_SeasonManager.Get() is { State: GR_SeasonManager.SeasonState.ACTIVE, IsPremiumUser: true } season ? season.GetConfigurationData()?.EnergyRefillMultiplier ?? 1 : 1;
}
