using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

/// <summary>Layout builders that the season's screens share.</summary>
static class SeasonParts
{
    static readonly (Product Product, string Icon, string TextId)[] goods =
    [
        (Product.Energy, "energy", "product_energy"), (Product.Experience, "experience", "product_xp"), (Product.HardCurrency, "gold", "product_hard_currency"),
        (Product.Progression, "progression", "product_progression"), (Product.Level, "experience", "season_levels"),
    ];

    /// <summary>The products of <see cref="GoldGoods"/>, in its order.</summary>
    public static IEnumerable<Product> GoldProducts => goods.Select(good => good.Product);

    /// <summary>The look of a claim button, for a row or banner that is the button as a whole.</summary>
    public static void ClaimPlate(Node parent, float x, float y, float width, float height) => parent
        .Plate(new Plate(ButtonStyle.Of(ButtonKind.Ok).Face, 26) { Lip = new(9, Palette.GreenOnChalk), TopLine = Line.White(4, 0.6f) }, x, y, width, height, "Claim")
        .Fill(12, 0, 12, 0).Write("season_claim", Styles.Button.Sized(Math.Min(54, height * 0.66f)), Palette.InkOnGreen);

    /// <summary>The gold pass's pin.</summary>
    public static void Ticket(Node parent, float x, float y, float size) => parent.Picture(new EnamelPin("season-pass"), x, y, size, "Ticket");

    /// <summary>A popup's row with a pin and a sentence. Returns the sentence.</summary>
    public static LocalizedRichText Benefit(Node panel, float y, string icon, [Names(NamesAttribute.Text)] string textId)
    {
        var row = panel.Plate(Rows.Odd, 36, y, 944, 148, "Benefit");
        row.Add<RightToLeftMirror>();
        row.Picture(new EnamelPin(icon), 20, 16, 116);
        return row.Label(textId, Styles.Body.Sized(40) with { Place = TextPlace.Middle, Weight = 700 }, 160, 10, 760, 128);
    }

    /// <summary>A row of the gold track's goods, each a pin above an amount. Returns the amounts.</summary>
    public static LocalizedRichText[] GoldGoods(Node parent, float x, float y, float width, SkiaSharp.SKColor ink)
    {
        var step = width / goods.Length;
        return
        [
            .. goods.Select((good, i) =>
            {
                var cell = parent.At(x + i * step, y, step, 170, good.TextId);
                cell.Picture(new EnamelPin(good.Icon), (step - 90) / 2, 0, 90);
                cell.Label(good.TextId, Styles.Small.Sized(28).Centred(), 2, 142, step - 4, colour: ink);
                return cell.Label("", Styles.Heading.Sized(46).Centred(), 0, 92, step, colour: ink);
            }),
        ];
    }
}
