using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>
/// The static overlay of the <see cref="PlayField"/>: crowd, wall, turf lighting and line of scrimmage. It is a separate picture
/// because its soft lights are too expensive to redraw in every frame while the field scrolls.
/// </summary>
public sealed record FieldStand(bool Scrimmage = true) : Picture
{
    public const float CrowdHeight = 72;
    public const float Height = CrowdHeight + 14;

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var stand = SKRect.Create(size.Width, CrowdHeight);
        canvas.Save();
        canvas.ClipRect(stand);
        using var seats = Recipes.Shape(stand, 0);
        canvas.Fill(seats, new Ramp(Palette.Rgb(0x06222B), Palette.Rgb(0x0E4252)));
        Crowd.Draw(canvas, stand, 7, 55, 2, 5);
        canvas.Restore();
        using var wall = Recipes.Shape(new(0, CrowdHeight, size.Width, Height), 0);
        canvas.Fill(wall, Palette.Rgb(0xEAF1EF));
        canvas.EdgeLine(wall, 5, SKColors.White);
        canvas.Save();
        canvas.Translate(size.Width / 2, Height);
        DrawLight(canvas, size.Width, size.Height - Height);
        if (Scrimmage)
            PlayField.DrawScrimmage(canvas, 0, 0, size.Height - Height);
        canvas.Restore();
    }

    /// <summary>Draws the wall's shadow, the floodlight on the far half, and the darker near edge.</summary>
    static void DrawLight(SKCanvas canvas, float width, float height)
    {
        using var field = Recipes.Shape(SKRect.Create(-width / 2, 0, width, height), 0);
        using var lamps = SKShader.CreateRadialGradient(
            new(0, height * .22f), 1300, [Palette.Chalk.Fade(.26f), Palette.Chalk.Fade(0)], SKShaderTileMode.Clamp)
            .WithLocalMatrix(SKMatrix.CreateScale(1, .22f, 0, height * .22f));
        canvas.Fill(field, lamps);
        canvas.Fill(field, new Ramp(Palette.Shadow.Fade(.42f), Palette.Shadow.Fade(0), .24f, Palette.Shadow.Fade(0)));
        canvas.Fill(field, new Ramp(Palette.Shadow.Fade(0), Palette.Shadow.Fade(0), .4f, Palette.Shadow.Fade(.2f)));
    }
}
