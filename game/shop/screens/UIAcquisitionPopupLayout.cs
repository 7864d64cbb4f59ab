/*
 * Builds the acquisition popup's nodes and assigns them to its fields: the reward frame with its
 * button, one item per product, and a picture for purchases without such goods.
 */
using Gridora.Engine;
using Gridora.Rewards;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Shop;

sealed class UIAcquisitionPopupLayout : ScreenLayout<UIAcquisitionPopup>
{
    /// <summary>
    /// The order here becomes that of the popup's items, and so of their flight.
    /// </summary>
    static readonly string[] products = ["xp", "energy", "hard_currency"];

    protected override void Build(Node root, UIAcquisitionPopup popup)
    {
        popup.soundName = "sfx_reward";
        popup.frame = RewardFrame.Build(root, popup, 700);
        popup.confirmButton = popup.frame.button;
        var panel = popup.frame.panel;
        foreach (var (tile, productId) in panel.Tiles(products.Length, 96, 308, 380, pins: 3).Zip(products))
            popup.items.Add(tile.Node.Add<UIAcquisitionItem>(item => (item.productId, item.tile) = (productId, tile)));
        popup.noGoods = panel.Picture(new EnamelPin("check", PinScheme.Experience), 378, 156, 260, "Done").Node;
    }
}
