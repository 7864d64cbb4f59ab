/*
 * Picks a prize's picture by product and amount: GetSharedSpriteData turns the two into a sprite
 * id through SpriteId, then searches the list for that id. The ids must match those in the prizes
 * table of SeasonBundles.
 */
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.SeasonPass;

/// <summary>The pictures of prizes, which all seasons share.</summary>
public sealed class GR_SeasonBundleSharedData : SettingsAsset
{
    public List<SeasonBundleSprite> seasonSpritesData = [];

    /// <summary>Larger amounts get larger piles.</summary>
    public static string SpriteId(string id, int quantity) => id.ConvertToProduct() switch
    {
        Product.Experience => quantity switch { < 100_000 => "experience_1", < 1_000_000 => "experience_3", _ => "experience_3_combo" },
        Product.Energy => quantity switch { < 100 => "energy_1", < 300 => "energy_3", _ => "energy_3_combo" },
        Product.HardCurrency => quantity is >= 11 and <= 30 ? "hard_currency_combo" : "hard_currency",
        Product.Progression => quantity switch { < 1000 => "progression", < 5000 => "progression_combo", _ => "progression_3_combo" },
        _ => id,
    };

    /// <summary>
    /// Returns null when no entry has the id. For energy, 299 gives "energy_3" and 300 gives
    /// "energy_3_combo".
    /// </summary>
    public SeasonBundleSprite? GetSharedSpriteData(string id, int quantity)
    {
        var spriteId = SpriteId(id, quantity);
        return seasonSpritesData.Find(entry => entry.ID == spriteId);
    }
}
