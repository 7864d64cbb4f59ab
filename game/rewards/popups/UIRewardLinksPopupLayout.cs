/*
 * Builds the controls for every state of the reward link popup together and works out the panel
 * height that each state needs. Controls that exclude one another share a place, and the popup's
 * SetComponents later switches them and resizes the panel.
 */
using Gridora.Engine;
using Gridora.Shop;
using Gridora.Ui;
using Gridora.Ui.Look;
using static Gridora.Rewards.RewardFrame;

namespace Gridora.Rewards;

sealed class UIRewardLinksPopupLayout : ScreenLayout<UIRewardLinksPopup>
{
    /// <summary>
    /// With a Foot of 196, a claimable link gets 896 and a plain message 486. The product rows
    /// start at 376, so 420 plus the tile height leaves 44 between a row and the foot.
    /// </summary>
    public static float HeightFor(bool isClaimable, bool suggestsProducts) =>
        Foot + (isClaimable ? 700 : !suggestsProducts ? 290 : 420 + ShopParts.TileHeight);

    protected override void Build(Node root, UIRewardLinksPopup popup)
    {
        popup.frame = RewardFrame.Build(root, popup, HeightFor(true, false), emblemSize: 320);
        popup.frame.emblem.Show(new EnamelPin("gift") { LineWidth = 2.5f });
        var panel = popup.frame.panel;
        popup.firstDescription = panel.Sentence("", 128);
        popup.claimReward = panel.Tiles(1, 248, 456, 430, pins: 3)[0];
        popup.separatorGo = panel.Plate(new Plate(Palette.Chalk.Fade(0.2f), 2), Margin, 252, InnerWidth, 4, "Separator");
        popup.secondDescription = panel.Sentence("rewarded_links_suggestion", 270, 90);
        popup.suggestedEnergyGo = panel.CentredLine(376, ShopParts.TileHeight, 18, "Energy");
        popup.suggestedGoldGo = panel.CentredLine(376, ShopParts.TileHeight, 18, "Gold");
        popup.suggestedEnergyProducts = Suggest(popup.suggestedEnergyGo, "energy_small", "energy_medium", "energy_large");
        popup.suggestedGoldProducts = Suggest(popup.suggestedGoldGo, "gold_small", "gold_medium", "gold_large");

        // This row lies on the same strip as the frame's own button. They do not collide, because
        // the frame's button is shown only for a claimable link and these two only for other
        // results.
        var buttons = panel.AcrossBottom(40, 128, "Buttons");
        buttons.Add<HorizontalGroup>(group =>
        {
            (group.Padding, group.Spacing) = (new Margins(Margin, 0, Margin, 0), 24);
            group.ExpandWidth = group.ExpandHeight = true;
        });
        popup.shopButton = buttons.Button(ButtonKind.Ok, "rewarded_links_shop", 0, 0, InnerWidth, 128, "shop");
        popup.okButton = buttons.Button(ButtonKind.Quiet, "menu_ok", 0, 0, InnerWidth, 128);
    }

    static List<UIShopProductItem> Suggest(Node line, params string[] catalogueIds) =>
        [.. catalogueIds.Select(id => line.Cell(ShopParts.TileWidth, ShopParts.TileHeight, "Cell").ProductTile(id, 0, 0))];
}
