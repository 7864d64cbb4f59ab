using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>The background of every popup. The upper part of its gradient has a fixed length, regardless of the panel's height.</summary>
public sealed record PopupPanel : Plate
{
    const float upperRamp = 340;

    static readonly SKColor top = Palette.Rgb(0x16566A), middle = Palette.Rgb(0x0D3B49), bottom = Palette.Rgb(0x0A2F3B);

    public PopupPanel() : base(new(top, bottom), 48)
    {
        Outline = new(5, Palette.Rgb(0x0A2832));
        Lip = new(14, Palette.Night);
        LipPlace = LipPlace.OfOutline;
        Shadow = new(40, 35, .7f);
        TopLine = Line.White(4, .2f);
    }

    protected override void DrawFace(SKCanvas canvas, SKPath face, SKRect at) =>
        canvas.Fill(face, new Ramp(top, middle, Math.Min(.9f, upperRamp / at.Height), bottom), at);
}
