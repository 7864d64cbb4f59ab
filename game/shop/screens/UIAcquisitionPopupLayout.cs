using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Shop;

sealed class UIAcquisitionPopupLayout : ScreenLayout<UIAcquisitionPopup>
{
    protected override void Build(Node root, UIAcquisitionPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 740));
        popup.soundName = "sfx_reward";
        panel.Label("acquisition_title", Styles.Title.Centred(), 44, 40, 928, name: "Title").Shadow(Palette.Night.Fade(0.8f), 4);
        var row = panel.At(28, 160, 960, 380, "Goods");
        row.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (18, new(0.5f)));
        popup.items = [Item(row, "xp", "experience"), Item(row, "energy", "energy"), Item(row, "hard_currency", "gold")];
        popup.noGoods = panel.Picture(new EnamelPin("check", PinScheme.Experience), 378, 220, 260, "Done").Node;
        popup.confirmButton = panel.Button(ButtonKind.Ok, "collect_label", 28, 590, 960, 112);
    }

    static UIAcquisitionItem Item(Node row, string productId, string goods)
    {
        const float width = ShopParts.TileWidth, height = 372;
        var tile = row.Plate(Plate.Chalk with { Corners = 32 }, 0, 0, width, height, productId);
        tile.Add<LayoutElement>(element => (element.PreferredWidth, element.PreferredHeight) = (width, height));
        var icon = tile.Picture(new GoodsPicture(goods, 3), 12, 12, 284, 250).Node;
        var amount = tile.Label("", Styles.Clock.Centred(), 14, 278, 280, colour: Palette.Ink);
        return tile.Add<UIAcquisitionItem>(item => (item.productId, item.icon, item.amount) = (productId, icon, amount));
    }
}
