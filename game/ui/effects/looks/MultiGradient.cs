/*
 * Bakes the colour stops into a texture one pixel high and multiplies the graphic by it while
 * drawing. GetModifiedMaterial creates the texture on first use and returns a material copy that
 * carries it together with the offset and angle. Later colour changes reach that copy only through
 * Resample, and a new offset or angle through ApplyParametersToMaterial or the next
 * GetModifiedMaterial call.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>A colour stop at a position (0 to 1) of a <see cref="MultiGradient"/>.</summary>
public readonly record struct GradientKey(float At, SKColor Color);

/// <summary>Tints its node's graphic with a gradient of any number of colours, at any angle.</summary>
public sealed class MultiGradient : Component, IMaterialHook
{
    /// <summary>The width of the gradient texture; each value is the exponent of a power of two.</summary>
    public enum TextureSize { _32 = 5, _64, _128, _256, _512, _1024, _2048 }

    /// <summary>Multiplies the drawn graphic by the gradient.</summary>
    static readonly Material ramp = new()
    {
        Name = "MultiGradient",
        Draw = static (material, _, canvas, size, look) =>
        {
            if (material.GetTexture("_AddedTex") is not { } colours)
                return;
            var turn = SKMatrix.CreateRotationDegrees(material.GetFloat("_Angle"), size.Width / 2, size.Height / 2);
            var place = SKMatrix.CreateTranslation(material.GetFloat("_OffsetX") * size.Width, material.GetFloat("_OffsetY") * size.Height);
            var stretch = SKMatrix.CreateScale(size.Width / colours.Width, 1);
            // The texture is stretched to the graphic's width, then shifted, then turned about the
            // centre, so the offset follows the rotated axis. Clamping extends the end colours
            // past the texture's edges.
            using var shader = colours.ToShader(
                SKShaderTileMode.Clamp, SKShaderTileMode.Clamp, new SKSamplingOptions(SKFilterMode.Linear), turn.PreConcat(place).PreConcat(stretch));
            using var paint = new SKPaint { Shader = shader, BlendMode = SKBlendMode.Modulate };
            // The layer confines the multiplication to this graphic. Without it, Modulate would
            // also tint what the canvas already holds.
            canvas.SaveLayer();
            look();
            canvas.DrawPaint(paint);
            canvas.Restore();
        },
    };

    /// <summary>Sorted by position.</summary>
    public List<GradientKey> gradient = [new(0, SKColors.White), new(1, SKColors.White)];
    public TextureSize textureSize = TextureSize._256;

    /// <summary>As a fraction of the graphic's size.</summary>
    public Vector2 offset;

    /// <summary>In degrees.</summary>
    public float angle;

    SKImage? tex;
    Material? sharedMaterial;

    /// <summary>Rebuilds the texture. Call after changing the colours.</summary>
    public void Resample()
    {
        using var pixels = new SKBitmap(1 << (int)textureSize, 1);
        // Dividing by the width less one puts the first pixel at exactly 0 and the last at exactly
        // 1.
        for (var i = 0; i < pixels.Width; i++)
            pixels.SetPixel(i, 0, ColorAt((float)i / (pixels.Width - 1)));
        tex = SKImage.FromBitmap(pixels);
        sharedMaterial?.SetTexture("_AddedTex", tex);
    }

    public void ApplyParametersToMaterial()
    {
        sharedMaterial?.SetFloat("_OffsetX", offset.X);
        sharedMaterial?.SetFloat("_OffsetY", offset.Y);
        sharedMaterial?.SetFloat("_Angle", angle);
    }

    public byte[] EncodeTextureToPNG()
    {
        if (tex is null)
            Resample();
        using var data = tex!.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public Material? GetModifiedMaterial(Material? own)
    {
        if (tex is null)
            Resample();
        // The ramp material is static, so values set on it directly would be shared by all
        // components.
        sharedMaterial = (own ?? ramp).Copy();
        ApplyParametersToMaterial();
        // Resample only writes to the copy that existed before, so the new one gets its texture
        // here.
        sharedMaterial.SetTexture("_AddedTex", tex!);
        var sprite = Get<Image>()?.Sprite?.Picture.OwnSize ?? default;
        sharedMaterial.SetVector("_SpriteRect", sprite.IsEmpty ? new(0, 0, 1, 1) : new(0, 0, 1 / sprite.Width, 1 / sprite.Height));
        return sharedMaterial;
    }

    protected override void OnEnabled() => Get<Graphic>()?.Rebuild();

    protected override void OnDisabled() => Get<Graphic>()?.Rebuild();

    SKColor ColorAt(float share)
    {
        // Finds the first key at or after share; the list needs at least one key. With keys at 0,
        // 0.5 and 1, share 0.75 is halfway between the last two. The key before the match lies
        // strictly below share, so two keys at one position give a hard edge, not a zero divisor.
        var next = gradient.FindIndex(k => k.At >= share);
        if (next <= 0)
            return next < 0 ? gradient[^1].Color : gradient[0].Color;
        var (from, to) = (gradient[next - 1], gradient[next]);
        return Palette.Mix(from.Color, to.Color, (share - from.At) / (to.At - from.At));
    }
}
