using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>Builders for the pieces that the reward popups share.</summary>
static class RewardParts
{
    public static Node Entering(this Node node, Clip clip)
    {
        node.Add<Group>();
        var player = node.Add<ClipPlayer>(made => made.Clip = clip);
        node.Add<Entrance>(entrance => entrance.player = player);
        return node;
    }

    /// <summary>A child that fills the node and rises into view after those with a lower index.</summary>
    public static Node Rising(this Node node, int index)
    {
        var start = 0.16f + index * 0.08f;
        var clip = Clip.Of("rises", start + 0.16f).Move("", new Vector2(0, -24), Vector2.Zero, Ease.OutCubic, start).Fade("", 0, 1, null, start);
        return node.Fill(name: "Content").Entering(clip);
    }

    /// <summary>A line across the panel that centres its visible children.</summary>
    public static Node CentredLine(this Node panel, float y, float height, float spacing, string name)
    {
        var line = panel.At(RewardFrame.Margin, y, RewardFrame.InnerWidth, height, name);
        line.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (spacing, new Vector2(0.5f)));
        return line;
    }

    /// <summary>A child of a <see cref="CentredLine"/> that keeps its size.</summary>
    public static Node Cell(this Node line, float width, float height, string name)
    {
        var cell = line.At(0, 0, width, height, name);
        cell.Add<LayoutElement>(element => (element.PreferredWidth, element.PreferredHeight) = (width, height));
        return cell;
    }

    /// <summary>A centred sentence of up to two lines.</summary>
    public static LocalizedRichText Sentence(this Node panel, [Names(NamesAttribute.Text)] string textId, float y, float height = 104) =>
        panel.Label(textId, Styles.Body.Sized(40).Centred() with { Place = TextPlace.Middle }, 68, y, PopupFrame.Width - 136, height, Palette.SecondText).Taking("$");

    /// <summary>A centred row of tiles, each with a picture above the amount and the product's name.</summary>
    public static List<RewardTile> Tiles(this Node panel, int count, float y, float width, float height, int pins = 1)
    {
        var line = panel.CentredLine(y, height, count > 2 ? 16 : 32, "Goods");
        var amountSize = height > 400 ? 92 : 72;
        var pictureHeight = height - amountSize - 86;
        return
        [
            .. Enumerable.Range(0, count).Select(i => Tile(line, i, width, height, pins, (tile, face) =>
            {
                tile.icon = face.Picture(null, 14, 14, width - 28, pictureHeight);
                tile.quantity = face.Label("", Styles.Score.Sized(amountSize).Centred(), 14, pictureHeight + 22, width - 28, colour: Palette.Ink);
                tile.caption = face.Label("", Styles.Small.Sized(width < 300 ? 30 : 38).Centred(), 8, height - 60, width - 16, 38, Palette.SecondInk);
            })),
        ];
    }

    /// <summary>A centred row of two low tiles, each with a picture beside the amount.</summary>
    public static List<RewardTile> WideTiles(this Node panel, float y)
    {
        var line = panel.CentredLine(y, 168, 20, "Goods");
        return
        [
            .. Enumerable.Range(0, 2).Select(i => Tile(line, i, 470, 168, 1, (tile, face) =>
            {
                tile.icon = face.Picture(null, 14, 14, 148, 140);
                tile.quantity = face.Label("", Styles.Score.Sized(88), 188, 22, 266, colour: Palette.Ink);
                tile.caption = face.Label("", Styles.Small.Sized(34), 188, 110, 266, colour: Palette.SecondInk).Taking("$");
            })),
        ];
    }

    /// <summary>The whole popup for the reward of a training's stadium: the stadium's name, a sentence and one tile.</summary>
    public static (LocalizedRichText Stadium, LocalizedRichText Message, RewardTile Tile) StadiumReward(
        this UIRewardBasePopup popup, Node root, [Names(NamesAttribute.Text)] string messageId)
    {
        popup.soundName = "sfx_reward";
        popup.frame = RewardFrame.Build(root, popup, 970, emblemSize: 320);
        popup.frame.emblem.Show(new EnamelPin("training"));
        var panel = popup.frame.panel;
        var stadium = panel.Label("training_stadium", Styles.Heading.Sized(62).Centred(), 130, 104, 756).Taking("$");
        return (stadium, panel.Sentence(messageId, 184), panel.Tiles(1, 318, 456, 430, pins: 3)[0]);
    }

    /// <summary>Shows one line on each tile and hides the tiles left over.</summary>
    public static void Show(this List<RewardTile> tiles, IReadOnlyList<(string ProductId, uint Amount)> lines)
    {
        foreach (var (i, tile) in tiles.Index())
            if (i < lines.Count)
                tile.Show(lines[i].ProductId, lines[i].Amount);
            else
                tile.Node.SetActive(false);
    }

    static RewardTile Tile(Node line, int index, float width, float height, int pins, Action<RewardTile, Node> build)
    {
        var cell = line.Cell(width, height, "Tile");
        var face = cell.Rising(index);
        face.Show(Plate.Chalk with { Corners = 32 });
        var tile = cell.Add<RewardTile>(made => made.pins = pins);
        build(tile, face);
        cell.SetActive(false);
        return tile;
    }
}
