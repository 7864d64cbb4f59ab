using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Home;

/// <summary>The full-width field of a play, with each team's top contributors on its side of the line of scrimmage.</summary>
public sealed class MatchField : Component
{
    /// <summary>One half of the field.</summary>
    [Data]
    public sealed class Side
    {
        /// <summary>Ordered from the line of scrimmage outwards: the two in the front row first, then the others.</summary>
        public List<PlayerPin> pins = [];

        /// <summary>The number of contributors who have no pin.</summary>
        public LocalizedRichText more = null!;
    }

    const float Height = 446;
    const float Middle = 540;

    /// <summary>Each pin's distance from the line, the y of its tip, and its width. The last one is drawn in front.</summary>
    static readonly (float Away, float Foot, float Width)[] places = [(314, 188, 92), (184, 188, 92), (258, 392, 122), (110, 392, 134)];

    public Image turf = null!;
    public Side left = new();
    public Side right = new();
    public Image ball = null!;

    public static MatchField Build(Node page, float y)
    {
        var node = page.Across(y, Height, "Field");
        RightToLeftMirror.Exclude(node);
        return node.Add<MatchField>(field =>
        {
            field.turf = node.Fill(name: "Turf").Show(new PlayField(50));
            node.Fill(name: "Stand").Show(new FieldStand());
            var column = node.Column();
            foreach (var (away, foot, width) in places)
            {
                field.left.pins.Insert(0, PlayerPin.Build(column, Middle - away, foot, width, isAtRight: false, isNamed: width > 100));
                field.right.pins.Insert(0, PlayerPin.Build(column, Middle + away, foot, width, isAtRight: true, isNamed: width > 100));
            }

            field.left.more = More(column, 108);
            field.right.more = More(column, 896);
            field.ball = column.Picture(new Ball(-24), 490, 348, 76, 48, "Ball");
        });
    }

    /// <summary>Scrolls the field so that this yard, counted from the left end zone, is on the line of scrimmage.</summary>
    public void Show(float yard) => turf.Sprite = new PlayField(yard);

    static LocalizedRichText More(Node column, float x)
    {
        var disc = column.Plate(new Badge(SKColor.Parse("#06202A")), x, 277, 76, 76, "More");
        return disc.Fill(name: "Text").Write("", Styles.Label.Sized(38).Centred() with { Tracking = 0 });
    }
}
