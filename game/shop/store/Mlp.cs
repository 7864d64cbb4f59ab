using Gridora.Engine;

namespace Gridora.Shop;

/// <summary>The highest tracking price that the player has paid. Promotions and rules read it.</summary>
public static class Mlp
{
    const string Key = "ppk_mlp";

    static Mlp() => Statics.OnReset(() => Value = 0);

    public static float Value { get; private set; }

    public static void Load() => Value = Preferences.GetFloat(Key);

    public static void OnInappPurchase(string catalogueId)
    {
        var price = GR_InApps.Instance?.TrackingPrices.GetPrice(catalogueId) ?? -1;
        if (price <= 0 || price <= Value)
            return;
        Preferences.SetFloat(Key, Value = price);
        Preferences.Save();
    }
}
