using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>One path of a vector drawing. The role selects its fill.</summary>
public sealed record ArtPart(string Role, SKPath Path, SKColor Fill);

/// <summary>A vector drawing of several paths, with its own view box.</summary>
public sealed record Art(SKRect Box, IReadOnlyList<ArtPart> Parts)
{
    public SKPath this[string role] => Parts.First(p => p.Role == role).Path;

    /// <summary>Draws into a rectangle, overriding the fills of the given roles.</summary>
    public void Draw(SKCanvas canvas, SKRect at, params ReadOnlySpan<(string Role, Ramp Fill)> fills)
    {
        canvas.Save();
        Fit(canvas, at);
        foreach (var part in Parts)
            canvas.Fill(part.Path, FillOf(part, fills));
        canvas.Restore();
    }

    /// <summary>Transforms the canvas so that the view box fills a rectangle.</summary>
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
