/*
 * Draws the shell, then lets the subclass paint a clipped window inset by the frame.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>Draws the chalk frame common to all slot cards. Subclasses draw the inside.</summary>
public abstract record SlotCard : Picture
{
    const float frame = 14;

    static readonly Plate shell = Plate.Chalk with { Corners = 36, Lip = new(12, Palette.ChalkLip) };

    public override Margins Bleed => shell.Bleed;
    public override SKSize OwnSize => new(320, 384);

    public sealed override void Draw(SKCanvas canvas, SKSize size)
    {
        shell.Draw(canvas, size);
        var window = SKRect.Inflate(SKRect.Create(size), -frame, -frame);
        using var shape = Recipes.Shape(window, 24);
        canvas.Save();
        canvas.ClipPath(shape, antialias: true);
        // The window path is disposed after this call, so subclasses must not keep it. They may
        // leave the canvas transformed, since Restore follows.
        DrawWindow(canvas, shape, size);
        canvas.Restore();
    }

    protected abstract void DrawWindow(SKCanvas canvas, SKPath window, SKSize size);
}
