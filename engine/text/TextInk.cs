using SkiaSharp;

namespace Gridora.Engine;

/// <summary>The colours and effects of a text. Changing them needs no new layout.</summary>
public readonly record struct TextInk(SKColor Color)
{
    /// <summary>A shader used instead of <see cref="Color"/>, in the coordinates of the text's box.</summary>
    public SKShader? Fill { get; init; }

    public SKColor OutlineColor { get; init; }

    /// <summary>How far the outline reaches beyond the letters.</summary>
    public float OutlineWidth { get; init; }

    /// <summary>A hard shadow: the same shape, drawn <see cref="ShadowDrop"/> lower.</summary>
    public SKColor ShadowColor { get; init; }

    public float ShadowDrop { get; init; }
}
