using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>One path of a drawing; the role says what it is painted with.</summary>
public sealed record ArtPart(string Role, SKPath Path, SKColor Fill);

/// <summary>A drawing of several paths on its own grid.</summary>
public sealed record Art(SKRect Box, IReadOnlyList<ArtPart> Parts)
{
    public SKPath this[string role] => Parts.First(p => p.Role == role).Path;

    /// <summary>Draws into a rectangle: the named roles in the colours given, the others in their own.</summary>
    public void Draw(SKCanvas canvas, SKRect at, params ReadOnlySpan<(string Role, Ramp Fill)> fills)
    {
        canvas.Save();
        Fit(canvas, at);
        foreach (var part in Parts)
            canvas.Fill(part.Path, FillOf(part, fills));
        canvas.Restore();
    }

    /// <summary>Lets the grid fill a rectangle.</summary>
    public void Fit(SKCanvas canvas, SKRect at)
    {
        canvas.Translate(at.Left, at.Top);
        canvas.Scale(at.Width / Box.Width, at.Height / Box.Height);
        canvas.Translate(-Box.Left, -Box.Top);
    }

    static Ramp FillOf(ArtPart part, ReadOnlySpan<(string Role, Ramp Fill)> fills)
    {
        foreach (var (role, fill) in fills)
        {
            if (role == part.Role)
                return fill;
        }
        return part.Fill;
    }
}
