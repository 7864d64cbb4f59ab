using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>An invisible rectangle that receives pointer hits.</summary>
public sealed class NonDrawingGraphic : Graphic
{
    protected override bool HasLook => false;

    protected override void Paint(SKCanvas canvas, SKSize size, float alpha) { }
}
