using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tutorial;

namespace Gridora.MatchPlay;

// The energy multiplier: how much energy one spin uses.
public sealed partial class SlotsManager
{
    public const string EnergyMultiplierIndexPrefIndex = "energyMultiplierIndex";

    /// <summary>Older versions stored the multiplier itself under this shared key.</summary>
    const string LegacyMultiplierKey = "energyMultiplier";

    string? savedUserId;

    /// <summary>Raised when <see cref="ChangeMultiplier"/> has changed the index.</summary>
    public event Action? OnEnergyMultiplierChanged;

    public static int CurrentEnergyMultiplierIndex => Preferences.GetInt(EnergyMultiplierIndexPrefIndex);
    public static int GetEnergyMultipliersCount => Rows.Count;

    static IReadOnlyList<EnergyMultiplierData> Rows => ConfigurationManager.Handler<EnergyMultiplierReader>().EnergyMultiplierDataList;

    /// <summary>The row at an index. An index without a row, and every index during the tutorial, gives the default row.</summary>
    public static EnergyMultiplierData TryToGetMultiplier(int index) =>
        (GR_TutorialManager.Running is not null ? null : Rows.ElementAtOrDefault(index)) ?? new();

    /// <summary>The energy that one spin costs; at least 1.</summary>
    public static uint GetCurrentMultiplier() => Math.Max(1, TryToGetMultiplier(CurrentEnergyMultiplierIndex).Multiplier);

    public static void SetMultiplierIndex(int index)
    {
        Preferences.SetInt(EnergyMultiplierIndexPrefIndex, Math.Max(0, Math.Min(index, Rows.Count - 1)));
        Preferences.Save();
    }

    public static void DeleteSavedEnergyMultiplier() => Preferences.Delete(EnergyMultiplierIndexPrefIndex);

    /// <summary>Moves to the next row, or back to the first after the highest one that the wallet covers.</summary>
    public void ChangeMultiplier()
    {
        var (old, wallet) = (CurrentEnergyMultiplierIndex, PlayerData.UserWallet);
        var highest = Enumerable.Range(0, Rows.Count).LastOrDefault(index => wallet.HasEnoughEnergy(TryToGetMultiplier(index).MinEnergy));
        var next = old < highest ? old + 1 : 0;
        if (next == old)
            return;
        SetMultiplierIndex(next);
        OnEnergyMultiplierChanged?.Invoke();
    }

    static IEnumerator MigrateLegacyMultiplier()
    {
        // The manager starts before the preferences and the configuration are loaded.
        yield return Wait.Until(() => PlayerPrefWrapper.IsInitialized && Rows.Count > 0);
        var legacy = PlayerPrefWrapper.GetSharedInt(LegacyMultiplierKey);
        var index = Enumerable.Range(0, Rows.Count).FirstOrDefault(i => TryToGetMultiplier(i).Multiplier == Math.Max(1, legacy), -1);
        if (legacy < 0 || index < 0)
            yield break;
        SetMultiplierIndex(index);
        PlayerPrefWrapper.DeleteSharedKeyIfPresent(LegacyMultiplierKey);
    }

    void ResetMultiplierForNewUser()
    {
        if (savedUserId == PlayerData.UserInfo.UserId)
            return;
        savedUserId = PlayerData.UserInfo.UserId;
        SetMultiplierIndex(0);
    }
}
