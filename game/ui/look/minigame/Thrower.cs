/*
 * Draws the figure in layers from back to front: arms, ball, hands, jersey and helmet. Draw sets
 * up a 600 by 720 coordinate space that the helpers share, and Throw blends the arms and hands
 * between two fixed poses while the whole body tilts. Helpers that move the canvas put it back
 * before they return, because the next layer relies on the same origin.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>
/// The player seen from behind, in the team's colour. <paramref name="Throw"/> goes from 0 (ball in the raised hand) to 1 (ball
/// thrown).
/// </summary>
public sealed record Thrower(SKColor Shirt, string Name, int Number, float Throw = 0) : Picture
{
    static readonly SKColor outline = Palette.Rgb(0x04181F);

    /// <summary>
    /// Shared by all instances, so it must not be transformed or disposed. The hem at 730 lies
    /// below the 720 edge: after the full 4 degree tilt its right corner is still at about 720.2,
    /// and no gap opens.
    /// </summary>
    static readonly SKPath jersey = SKPath.ParseSvgPathData(
        "M234 290C170 294 108 312 90 374C80 410 88 442 112 460L150 470C166 556 178 640 172 730H428C422 640 434 556 450 470" +
        "L488 460C512 442 520 410 510 374C492 312 430 294 366 290Z");

    static readonly SKPath helmet = SKPath.ParseSvgPathData(
        "M300 66C370 66 412 116 412 188V230C412 268 388 288 354 294H246C212 288 188 268 188 230V188C188 116 230 66 300 66Z");

    static readonly SKPath cuffs = SKPath.ParseSvgPathData("M84 416C128 396 162 420 172 486M516 416C472 396 438 420 428 486");

    /// <summary>Arm points for the ready and thrown poses: the shoulder, three points for the elbow curve, and the hand.</summary>
    static readonly SKPoint[] rightReady = [new(462, 372), new(546, 322), new(572, 306), new(566, 276), new(536, 176)];
    /// <summary>
    /// Must keep the same five-point layout as the ready pose, because DrawArm blends the two
    /// arrays index by index.
    /// </summary>
    static readonly SKPoint[] rightThrown = [new(456, 368), new(544, 272), new(562, 248), new(554, 216), new(530, 122)];
    static readonly SKPoint[] leftReady = [new(138, 380), new(66, 330), new(42, 312), new(50, 282), new(84, 200)];
    static readonly SKPoint[] leftThrown = [new(132, 388), new(62, 470), new(44, 494), new(64, 518), new(150, 590)];

    /// <summary>
    /// Fingertips relative to the centre of the palm, for the right hand. DrawHand mirrors them for
    /// the left.
    /// </summary>
    static readonly SKPoint[] fingers = [new(-35, -60), new(-64, -43), new(-80, -18), new(-78, 12), new(-54, 54)];

    public bool HoldsBall { get; init; } = true;

    /// <summary>
    /// True for the two end poses alone; values between them are passing steps of the movement.
    /// </summary>
    public override bool Keep => Throw is 0 or 1;
    public override Margins Bleed => new(60, 40, 60, 0);
    public override SKSize OwnSize => new(540, 648);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        canvas.Save();
        // Set before the scale, because Bleed and size are in the picture's own units. It lets the
        // arms out at the sides and top but cuts the body at the bottom.
        canvas.ClipRect(new(-Bleed.Left, -Bleed.Top, size.Width + Bleed.Right, size.Height));
        canvas.Scale(size.Width / 600, size.Height / 720);
        canvas.RotateDegrees(-4 * Throw, 300, 360);
        DrawArm(canvas, leftReady, leftThrown);
        DrawArm(canvas, rightReady, rightThrown);
        if (Throw < .5f)
        {
            // In the second half of the throw the ball has left, and the other hand is behind the back.
            if (HoldsBall)
                DrawBall(canvas);
            DrawHand(canvas, Between(new(88, 184), new(150, 590)), -1);
        }
        // Drawn after the ball so that the fingers lie over it.
        DrawHand(canvas, Between(new(528, 146), new(522, 90)), 1);
        DrawJersey(canvas);
        DrawHelmet(canvas);
        canvas.Restore();
    }

    /// <summary>
    /// Linear and not clamped, so a Throw outside 0 to 1 would overshoot the poses. At .5 the right
    /// hand is at (525, 118).
    /// </summary>
    SKPoint Between(SKPoint ready, SKPoint thrown) =>
        new(ready.X + (thrown.X - ready.X) * Throw, ready.Y + (thrown.Y - ready.Y) * Throw);

    void DrawArm(SKCanvas canvas, SKPoint[] ready, SKPoint[] thrown)
    {
        using var bent = new SKPathBuilder();
        bent.MoveTo(Between(ready[0], thrown[0]));
        bent.LineTo(Between(ready[1], thrown[1]));
        bent.QuadTo(Between(ready[2], thrown[2]), Between(ready[3], thrown[3]));
        bent.LineTo(Between(ready[4], thrown[4]));
        using var arm = bent.Detach();
        // The widths of 94 and 70 leave an outline of 12 on each side. The narrower light stroke
        // is then shifted up and left to leave shade on the opposite side.
        canvas.Stroke(arm, 94, outline);
        canvas.Stroke(arm, 70, Palette.Rgb(0xA9BFC3));
        canvas.Translate(-7, -5);
        canvas.Stroke(arm, 50, Palette.Rgb(0xF1F6F4));
        canvas.Translate(7, 5);
    }

    void DrawBall(SKCanvas canvas)
    {
        // Dividing by .9 cancels the scale at the own size, 540 / 600, so the ball comes out 176
        // wide there.
        const float width = 176 / .9f, height = width * .63f;
        canvas.Save();
        canvas.Translate(500 - width / 2, 96 - height / 2);
        new Ball(-24) { Shadow = false }.Draw(canvas, new(width, height));
        canvas.Restore();
    }

    static void DrawHand(SKCanvas canvas, SKPoint at, int side)
    {
        canvas.Save();
        canvas.Translate(at);
        canvas.Scale(side, 1);
        // The whole dark silhouette goes first, 12 larger all round, so no outline shows between
        // the fingers and the palm.
        foreach (var (grow, colour) in (ReadOnlySpan<(float, SKColor)>)[(24, outline), (0, Palette.Chalk)])
        {
            using var pen = Recipes.Pen(colour, 23 + grow);
            foreach (var finger in fingers)
                canvas.DrawLine(default, new(finger.X * .9f, finger.Y * .9f), pen);
            canvas.Dot(default, 37 + grow / 2, colour);
        }
        using var band = Recipes.Pen(outline, 40);
        canvas.DrawLine(-26, 50, 34, 40, band);
        band.Color = Palette.Yellow.Neutral;
        band.StrokeWidth = 17;
        canvas.DrawLine(-26, 50, 34, 40, band);
        canvas.Restore();
    }

    void DrawJersey(SKCanvas canvas)
    {
        // The fill covers the inner half of this stroke, leaving 12 outside the shape.
        canvas.Stroke(jersey, 24, outline);
        FillShirt(canvas, jersey, new(250, 330), 420);
        canvas.Save();
        canvas.ClipPath(jersey, antialias: true);
        canvas.Stroke(cuffs, 44, Palette.Shadow.Fade(.2f));
        canvas.Stroke(cuffs, 26, Palette.Chalk);
        canvas.Dot(new(300, 190), 128, Palette.Shadow.Fade(.28f));
        canvas.Restore();
        using var name = Lettering.Line(Name, 66, false, out var width);
        canvas.Translate(300 - width / 2, 392);
        canvas.Fill(name, Palette.Chalk);
        // Undoes the centring while width still holds the name's width; the next call overwrites
        // it with the number's.
        canvas.Translate(width / 2 - 300, -392);
        using var number = Lettering.Line(Number.ToString(), 250, false, out width);
        canvas.Translate(300 - width / 2, 596);
        canvas.Swell(number, 20, outline);
        canvas.Fill(number, Palette.Chalk);
        canvas.Translate(width / 2 - 300, -596);
    }

    void DrawHelmet(SKCanvas canvas)
    {
        // The guards sit symmetrically about x = 300 and are drawn first, so the shell and its
        // outline overlap their inner edges.
        foreach (var x in (ReadOnlySpan<float>)[172, 412])
        {
            using var guard = Recipes.Shape(new(x, 206, x + 16, 262), 8);
            canvas.Swell(guard, 24, outline);
            canvas.Fill(guard, Palette.Rgb(0xF1F6F4));
        }
        canvas.Stroke(helmet, 24, outline);
        FillShirt(canvas, helmet, new(270, 150), 210);
        canvas.Save();
        canvas.ClipPath(helmet, antialias: true);
        using var stripe = Recipes.Paint(Palette.Chalk);
        canvas.DrawRect(274, 60, 52, 240, stripe);
        canvas.DrawRect(251, 60, 9, 240, stripe);
        canvas.DrawRect(340, 60, 9, 240, stripe);
        using var shade = Recipes.Paint(Palette.Shadow.Fade(.34f));
        canvas.DrawRect(180, 248, 240, 60, shade);
        // Turns only the gloss, about its own centre; the Restore below undoes it.
        canvas.RotateDegrees(-50, 236, 132);
        using var gloss = Recipes.Paint(SKColors.White.Fade(.42f));
        canvas.DrawOval(236, 132, 40, 24, gloss);
        canvas.Restore();
    }

    /// <summary>Lighter where the lamps hit it, darker below and to the right.</summary>
    void FillShirt(SKCanvas canvas, SKPath shape, SKPoint lit, float reach)
    {
        // The plain shirt colour lies at .4 of the reach, 168 from the lit point on the jersey.
        // Beyond the full reach, Clamp holds the darkest tone.
        using var light = SKShader.CreateRadialGradient(
            lit, reach, [Palette.Mix(Shirt, SKColors.White, .14f), Shirt, Palette.Mix(Shirt, SKColors.Black, .42f)], [0, .4f, 1], SKShaderTileMode.Clamp);
        canvas.Fill(shape, light);
    }
}
