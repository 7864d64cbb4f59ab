using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>A button's pointer and keyboard state.</summary>
[Flags]
public enum ButtonState
{
    Idle = 0,
    Hovered = 1,
    Pressed = 2,
    Focused = 4
}

/// <summary>A button's background, without its text. The rectangle covers the unpressed face; the lip extends below it.</summary>
public sealed record ButtonFace(ButtonKind Kind, ButtonState State = ButtonState.Idle) : Picture
{
    /// <summary>The lip height that remains visible while the button is pressed.</summary>
    const float pressedLip = 2;

    /// <summary>The corner radius; 0 selects one based on the height.</summary>
    public float Corner { get; init; }

    public float Lip { get; init; } = 10;

    /// <summary>The press depth: 1 is fully pressed, and slightly negative values overshoot the rest position.</summary>
    public float Down { get; init; } = State.HasFlag(ButtonState.Pressed) ? 1 : 0;

    /// <summary>The downward offset of the face and its text.</summary>
    public float Sunk => (Lip - pressedLip) * Down;

    /// <summary>Not cached while animating, because every frame differs.</summary>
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
