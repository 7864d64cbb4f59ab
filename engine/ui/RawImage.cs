using System.Numerics;
using SkiaSharp;

namespace Gridora.Engine;

/// <summary>Shows a texture, or a scrollable part of it. The texture repeats beyond its edges.</summary>
public class RawImage : Graphic
{
    static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    SKShader? shader;
    SKShaderTileMode shaderMode;
    Tint? tint;

    public SKImage? Texture
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            shader = null;
            Repaint();
        }
    }

    /// <summary>The bottom left corner of the visible part, in normalized texture coordinates.</summary>
    public Vector2 PartStart { get; set => Set(ref field, value); }

    /// <summary>The size of the visible part; 1 is the whole texture.</summary>
    public Vector2 PartSize { get; set => Set(ref field, value); } = Vector2.One;

    protected internal override bool HasLook => Texture is not null && Color.Alpha > 0 && PartSize is { X: not 0, Y: not 0 };

    protected override bool UsesFilter => true;

    protected internal override void Paint(SKCanvas canvas, SKSize size, float alpha)
    {
        var paint = (tint ??= new Tint()).Paint(Color, Filter, alpha);
        if (PartStart == Vector2.Zero && PartSize == Vector2.One)
        {
            canvas.DrawImage(Texture, new SKRect(0, 0, size.Width, size.Height), smooth, paint);
            return;
        }

        var pixels = new Vector2(Texture!.Width, Texture.Height);
        // Clamp when nothing repeats, so that the edges don't pick up colour from the opposite side.
        var whole = PartStart is { X: >= 0, Y: >= 0 } && PartStart.X + PartSize.X <= 1 && PartStart.Y + PartSize.Y <= 1;
        var mode = whole ? SKShaderTileMode.Clamp : SKShaderTileMode.Repeat;
        if (shader is null || shaderMode != mode)
            shader = Texture.ToShader(shaderMode = mode, mode, smooth);
        paint.Shader = shader;

        // Transform the canvas rather than the texture, so that scrolling needs no new shader.
        var part = PartSize * pixels;
        var corner = new Vector2(PartStart.X, 1 - PartStart.Y - PartSize.Y) * pixels;
        canvas.Scale(size.Width / part.X, size.Height / part.Y);
        canvas.Translate(-corner.X, -corner.Y);
        canvas.DrawRect(corner.X, corner.Y, part.X, part.Y, paint);
    }
}
