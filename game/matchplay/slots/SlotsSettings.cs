/*
 * Holds the durations of a slots round and a table that ties a product id to its sound, effect and
 * sprite. GetSlotProductInfo walks that table from the top and takes the first row whose id
 * matches exactly, case included. Nothing here checks a duration's range or whether ids are
 * unique.
 */
using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>The timings of the card reveal, in seconds, and the look of each triple.</summary>
public sealed class SlotsSettings : Asset
{
    public float CardHideSeconds = 0.2f;
    public float IntervalBetweenHideAndDiscover = 0.1f;
    public float CardsDiscoverSeconds = 0.3f;

    /// <summary>The extra wait before the last card when it may complete a triple.</summary>
    public float LastCardDiscoverSeconds = 0.5f;

    public float FinalExtraTimeSeconds = 0.5f;
    public float TripleComboDuration = 1;
    public float TimeBeforeMinigameStarts = 1;
    public float PauseUntilNewSlotAllowed = 0.5f;
    public float TripleComboReset = 1;
    public float TrainingMultiplierExtraSeconds = 2.5f;

    /// <summary>
    /// The order matters, because the first row is also the fallback: an id such as "silver" gets
    /// the progression look. The list must keep at least one row, or that fallback throws.
    /// Different ids may share a look, as "gold" and "hard_currency" do.
    /// </summary>
    public List<SlotsProductInfo> Products =
    [
        new("progression", "sfx_combo_progression", "fx_combo_progression", "sp_slot_progression_combo"),
        new("experience_1", "sfx_combo_xp", "fx_combo_experience", "sp_slot_experience_1_combo"),
        new("experience_3", "sfx_combo_xp", "fx_combo_experience", "sp_slot_experience_3_combo"),
        new("xp", "sfx_combo_xp", "fx_combo_experience", "sp_slot_experience_1_combo"),
        new("energy_1", "sfx_combo_energy", "fx_combo_energy", "sp_slot_energy_1_combo"),
        new("gold", "sfx_combo_hard_currency", "fx_combo_gold", "sp_slot_gold_combo"),
        new("hard_currency", "sfx_combo_hard_currency", "fx_combo_gold", "sp_slot_gold_combo"),
        new("defence", "sfx_combo_defence", "fx_combo_helmet", "sp_slot_defence_combo"),
        new("attack", "sfx_combo_attack", "fx_combo_attack", "sp_slot_attack_combo"),
        new("gift", "sfx_combo_gift", "fx_combo_gift", "sp_slot_gift_combo"),
    ];

    /// <summary>An unknown id gives the first product.</summary>
    public SlotsProductInfo GetSlotProductInfo(string productId) => Products.Find(product => product.ID == productId) ?? Products[0];
}
