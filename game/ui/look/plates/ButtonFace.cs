using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>How a button answers the pointer and the keyboard.</summary>
[Flags]
public enum ButtonState
{
    Idle = 0,
    Hovered = 1,
    Pressed = 2,
    Focused = 4
}

/// <summary>A button without its text. Its rectangle is the face at rest; the lip stands below.</summary>
public sealed record ButtonFace(ButtonKind Kind, ButtonState State = ButtonState.Idle) : Picture
{
    /// <summary>What remains of the lip under a pressed button.</summary>
    const float pressedLip = 2;

    /// <summary>Corner radius; 0 takes the one that fits the height.</summary>
    public float Corner { get; init; }

    public float Lip { get; init; } = 10;

    /// <summary>How far it is pressed: 1 is all the way, and a little below 0 it springs past its rest.</summary>
    public float Down { get; init; } = State.HasFlag(ButtonState.Pressed) ? 1 : 0;

    /// <summary>How far the face, and with it the text, stands below its place.</summary>
    public float Sunk => (Lip - pressedLip) * Down;

    /// <summary>On its way it looks another way in each frame.</summary>
    public override bool Keep => Down is 0 or 1;

    public override Margins Bleed => new(36, 20, 36, 56);

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var style = ButtonStyle.Of(Kind);
        var at = SKRect.Create(size);
        var corner = Corner > 0 ? Corner : CornerFor(size.Height);
        using var shape = Recipes.Shape(at, corner);
        canvas.Drop(shape, new(20, 12, .45f - .225f * Down));
        canvas.Lip(shape, Lip, style.Lip);
        canvas.Translate(0, Sunk);
        canvas.Fill(shape, style.Face);
        if (style.TopLine.Width > 0)
            canvas.EdgeLine(shape, style.TopLine.Width, style.TopLine.Colour);
        if (Kind == ButtonKind.Go)
            canvas.EdgeLine(shape, -3, SKColors.Black.Fade(.25f));
        if (Down > 0)
            canvas.Fill(shape, SKColors.Black.Fade(.06f * Down));
        else if (State.HasFlag(ButtonState.Hovered))
            canvas.Fill(shape, SKColors.White.Fade(.05f));
        canvas.Translate(0, -Sunk);
        if (State.HasFlag(ButtonState.Focused))
            DrawFocus(canvas, at, corner);
    }

    void DrawFocus(SKCanvas canvas, SKRect at, float corner)
    {
        at.Bottom += Lip;
        at.Inflate(7.5f, 7.5f);
        using var ring = Recipes.Shape(at, corner + 7.5f);
        canvas.Stroke(ring, 5, Palette.Yellow.Light);
    }

    static float CornerFor(float height) => height switch { >= 96 => 26, >= 80 => 22, _ => 20 };
}
