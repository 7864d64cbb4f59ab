using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Shows a text in its rectangle. It is laid out again only on a change; setting an equal text costs nothing.</summary>
public sealed class Text : Graphic, ILayoutWish
{
    TextLayout? layout;
    Vector2 layoutSize;
    int layoutsVersion;

    /// <summary>The text, including rich-text tags.</summary>
    public string Content { get; set => Reset(ref field, value ?? ""); } = "";

    public TextStyle Style { get; set => Reset(ref field, value); } = new();

    public SKColor OutlineColor { get; set => Set(ref field, value); }

    /// <summary>How far the outline reaches beyond the letters.</summary>
    public float OutlineWidth { get; set => Set(ref field, value); }

    /// <summary>A hard shadow, <see cref="ShadowDrop"/> below the letters.</summary>
    public SKColor ShadowColor { get; set => Set(ref field, value); }

    public float ShadowDrop { get; set => Set(ref field, value); } = 3;

    /// <summary>A shader used instead of the colour, in the rectangle's coordinates, y down.</summary>
    public SKShader? Fill { get; set => Set(ref field, value); }

    /// <summary>The text's layout in the current rectangle.</summary>
    public TextLayout Layout
    {
        get
        {
            var size = Rect.Size;
            if (layout is not null && layoutSize == size && layoutsVersion == TextLayoutEngine.Version)
                return layout;
            var made = TextLayout.Of(Content, Style, size.X, size.Y);
            if (!Node.IsLive)
                return made;
            (layout, layoutSize, layoutsVersion) = (made, size, TextLayoutEngine.Version);
            return made;
        }
    }

    /// <summary>Requests the unwrapped width, rounded up so that a rounding error doesn't cause a line break.</summary>
    public Wish WidthWish => new(0, MathF.Ceiling(PreferredSize().X));

    public Wish HeightWish => new(0, PreferredSize(Rect.Width).Y);

    /// <summary>The text's size at its full font size, wrapped to the given width.</summary>
    public Vector2 PreferredSize(float width = float.PositiveInfinity)
    {
        var size = TextLayout.Measure(Content, Style, width);
        return new Vector2(size.Width, size.Height);
    }

    protected internal override bool HasLook => Content.Length > 0 && Color.Alpha > 0;

    protected internal override Margins Bleed
    {
        get
        {
            if (!HasLook)
                return default;
            if (layout is not null && layoutsVersion != TextLayoutEngine.Version)
                Repaint();
            var reach = Layout.Bounds;
            var size = Rect.Size;
            return new Margins(
                Math.Max(0, OutlineWidth - reach.Left),
                Math.Max(0, OutlineWidth - reach.Top),
                Math.Max(0, reach.Right + OutlineWidth - size.X),
                Math.Max(0, reach.Bottom + OutlineWidth + Math.Max(0, ShadowDrop) - size.Y));
        }
    }

    protected internal override void Paint(SKCanvas canvas, SKSize size, float alpha) => Layout.Draw(canvas, new TextInk(Color)
    {
        Fill = Fill,
        OutlineColor = OutlineColor,
        OutlineWidth = OutlineWidth,
        ShadowColor = ShadowColor,
        ShadowDrop = ShadowDrop,
    }, alpha);

    void Reset<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        layout = null;
        if (Node is not null)
            Layouts.WishChanged(Node);
        Repaint();
    }
}
