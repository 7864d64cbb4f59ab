/*
 * Registers the shop's content with the game: icon templates for ShopDatabase, the sound for
 * collecting free gold, and the purchase components GR_InApps and GR_SoftPurchase. The templates
 * are made once by Icon and held in a static array, from which FillDatabases takes them.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Shop;

/// <summary>The shop, and purchases with gold and in the store.</summary>
public sealed class ShopFeature : Feature
{
    /// <summary>
    /// The highest number in an icon id, for energy and gold alike. Six gives 2 + 2 * 6 = 14 icons.
    /// </summary>
    const int LargestPile = 6;

    /// <summary>The icons that the catalogue's "image" column can name: "shop_energy_1" to "shop_gold_6", "shop_pack" and "shop_pass".</summary>
    static readonly Template[] icons =
    [
        Icon("shop_pack", new GoodsPicture("gift")),
        Icon("shop_pass", new GoodsPicture("season-pass")),
        .. from goods in new[] { "energy", "gold" }
           from pins in Enumerable.Range(1, LargestPile)
           select Icon($"shop_{goods}_{pins}", new GoodsPicture(goods, pins)),
    ];

    public override void FillDatabases(DatabaseSet databases)
    {
        databases.Of<ShopDatabase>().AddRange(icons);
        // Uses the first entry, "shop_pack", as the default, so a new icon must not be put before
        // it unless the default should change.
        databases.Of<ShopDatabase>().defaultPrefab = icons[0];
    }

    public override void AddSoundCues(AudioIntegration sounds) => sounds.On(UIShopPopup.Event.OnFreeGoldCollectButtonClick, () => new("sfx_gold"));

    protected override void AddObjects(Node node)
    {
        node.Add<GR_InApps>();
        node.Add<GR_SoftPurchase>();
    }

    static Template Icon(string id, Picture picture) => Template.Of(id, node =>
    {
        node.Rect.Stretch(default);
        node.Show(picture);
    });
}
