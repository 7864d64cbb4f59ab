using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A bar split between two teams; <paramref name="Share"/> is the left team's fraction. The player's team is blue.</summary>
public sealed record ShareBar(float Share) : Picture
{
    /// <summary>The number of segments, one per play of the match.</summary>
    public int Parts { get; init; } = 1;

    public bool OwnAtRight { get; init; }

    /// <summary>Lightens the player's side, from 0 to 1.</summary>
    public float OwnFlash { get; init; }

    /// <summary>The width that each side keeps even without a share, so that its number stays on its own colour.</summary>
    public float Reserve { get; init; }

    const float gap = 4;

    public override bool Keep => false;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var joint = float.Lerp(Reserve, size.Width - Reserve, Math.Clamp(Share, 0, 1));
        using var bar = Recipes.Shape(SKRect.Create(size), size.Height / 2);
        canvas.Save();
        canvas.ClipPath(bar, antialias: true);
        DrawSide(canvas, TeamPlate.Own, Palette.Blue, OwnAtRight ? size.Width : 0, joint, size);
        DrawSide(canvas, TeamPlate.Other, Palette.Red, OwnAtRight ? 0 : size.Width, joint, size);
        using var flash = Recipes.Paint(SKColors.White.Fade(OwnFlash * .4f));
        canvas.DrawRect(new(OwnAtRight ? joint : 0, 0, OwnAtRight ? size.Width : joint, size.Height), flash);
        DrawJoint(canvas, joint, size);
        using var gloss = Recipes.Shape(new(0, 0, size.Width, size.Height * .21f), 0);
        canvas.Fill(gloss, new Ramp(SKColors.White.Fade(.28f), SKColors.White.Fade(.17f)));
        using var dark = Recipes.Paint(Palette.SlabLip);
        for (var i = 1; i < Parts; i++)
            canvas.DrawRect(size.Width * i / Parts - gap / 2, 0, gap, size.Height, dark);
        using var chalk = Recipes.Paint(Palette.Chalk);
        canvas.DrawRect(joint - 4, 0, 8, size.Height, chalk);
        canvas.Restore();
    }

    static void DrawSide(SKCanvas canvas, Ramp plate, Hue hue, float end, float joint, SKSize size)
    {
        using var shader = SKShader.CreateLinearGradient(
            new(end, 0), new(joint, 0), [hue.Dark, plate.Middle, hue.Light], [0, .45f, 1], SKShaderTileMode.Clamp);
        using var paint = Recipes.Paint(SKColors.Black);
        paint.Shader = shader;
        canvas.DrawRect(Math.Min(end, joint), 0, Math.Abs(end - joint), size.Height, paint);
    }

    /// <summary>Uses a gradient instead of a blur, because the divider moves and is redrawn at each position.</summary>
    static void DrawJoint(SKCanvas canvas, float joint, SKSize size)
    {
        const float reach = 18;
        var glow = Palette.Chalk.Fade(.35f);
        using var shader = SKShader.CreateLinearGradient(
            new(joint - reach, 0), new(joint + reach, 0), [glow.Fade(0), glow, glow.Fade(0)], SKShaderTileMode.Clamp);
        using var paint = Recipes.Paint(SKColors.Black);
        paint.Shader = shader;
        canvas.DrawRect(joint - reach, 0, reach * 2, size.Height, paint);
    }
}
