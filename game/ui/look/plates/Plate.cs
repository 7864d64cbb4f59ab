using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui.Look;

/// <summary>
/// A raised rectangle, such as a card, row, bubble or tag. The static fields are the standard plates; derive variants from them with
/// <c>with</c>, so that depth and lighting stay consistent.
/// </summary>
public record Plate(Ramp Face, Corners Corners) : Picture
{
    /// <summary>Cards and rows.</summary>
    public static readonly Plate Slab = new(Palette.Slab, 32)
    {
        Lip = new(8, Palette.SlabLip), Shadow = new(20, 14, .42f), TopLine = Line.White(3, .16f)
    };

    /// <summary>For anything selected, belonging to the player, or collectable.</summary>
    public static readonly Plate Chalk = new(Palette.ChalkPlate, 24)
    {
        Lip = new(8, Palette.ChalkLip), Shadow = new(20, 14, .42f), TopLine = Line.White(3, .9f)
    };

    /// <summary>A card with live content.</summary>
    public static readonly Plate Live = Slab with
    {
        Outline = new(6, Palette.Orange.Neutral), Lip = new(14, Palette.Rgb(0x5A2003)), Glow = new(0, 23, Palette.Orange.Neutral.Fade(.45f)), TopLine = default
    };

    public static readonly Plate Claimable = Chalk with
    {
        Outline = new(6, Palette.Yellow.Neutral), LipPlace = LipPlace.BeforeOutline, Glow = new(0, 16, Palette.Yellow.Neutral.Fade(.45f))
    };

    /// <summary>For rewards exclusive to the gold pass.</summary>
    public static readonly Plate GoldPass = new(Palette.GoldPass, 32)
    {
        Border = new(5, Palette.Yellow.Neutral), Lip = new(8, Palette.Rgb(0x2A1B05)), Shadow = new(20, 14, .42f)
    };

    /// <summary>The banner that advertises the gold pass.</summary>
    public static readonly Plate GoldBanner = new(new(Palette.Rgb(0xFFE08A), Palette.Rgb(0xF6B021)), 28)
    {
        Lip = new(8, Palette.Rgb(0x8A5A00)), Shadow = new(20, 14, .42f), TopLine = Line.White(4, .6f)
    };

    /// <summary>The disc behind the ball in the middle of the footer.</summary>
    public static readonly Plate PlayDisc = Slab with
    {
        Face = new(Palette.Slab.Top, Palette.Rgb(0x0D3D4B)), Corners = 74, Lip = new(8, Palette.Night), TopLine = Line.White(4, .4f)
    };

    public static readonly Plate PlayDiscSelected = Chalk with { Corners = 74, Lip = new(8, Palette.Rgb(0x8C9A92)) };

    /// <summary>Drawn outside the rectangle, so it does not cover the face.</summary>
    public Line Outline { get; init; }

    /// <summary>Drawn inside the rectangle.</summary>
    public Line Border { get; init; }

    public Line Lip { get; init; }
    public LipPlace LipPlace { get; init; }
    public Shadow Shadow { get; init; }
    public Shadow Glow { get; init; }
    public Line TopLine { get; init; }
    public Line BottomLine { get; init; }

    public override Margins Bleed
    {
        get
        {
            var around = Math.Max(Outline.Width + Glow.Reach, Outline.Width + Shadow.Reach);
            var below = Math.Max(Lip.Width + Outline.Width, Math.Max(around, Outline.Width + Shadow.Y + Shadow.Reach));
            return new(around, Math.Max(Outline.Width + Glow.Reach, Outline.Width + Shadow.Reach - Shadow.Y), around, below);
        }
    }

    public override void Draw(SKCanvas canvas, SKSize size)
    {
        var at = SKRect.Create(size);
        using var face = Recipes.Shape(at, Corners);
        using var whole = Recipes.Shape(SKRect.Inflate(at, Outline.Width, Outline.Width), Corners.Grow(Outline.Width));
        canvas.Drop(whole, Shadow);
        canvas.Drop(whole, Glow);
        if (LipPlace != LipPlace.BeforeOutline)
            canvas.Lip(LipPlace == LipPlace.OfOutline ? whole : face, Lip.Width, Lip.Colour);
        if (Outline.Width > 0)
            canvas.Fill(whole, Outline.Colour);
        if (LipPlace == LipPlace.BeforeOutline)
            canvas.Lip(face, Lip.Width, Lip.Colour);
        DrawFace(canvas, face, at);
        if (TopLine.Width > 0)
            canvas.EdgeLine(face, TopLine.Width, TopLine.Colour);
        if (BottomLine.Width > 0)
            canvas.EdgeLine(face, -BottomLine.Width, BottomLine.Colour);
        if (Border.Width > 0)
            canvas.Border(face, Border.Width, Border.Colour);
    }

    protected virtual void DrawFace(SKCanvas canvas, SKPath face, SKRect at) => canvas.Fill(face, Face, at);
}
