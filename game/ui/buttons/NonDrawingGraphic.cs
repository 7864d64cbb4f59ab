using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Nothing to see, only a rectangle for the pointer to meet.</summary>
public sealed class NonDrawingGraphic : Graphic
{
    protected override bool HasLook => false;

    protected override void Paint(SKCanvas canvas, SKSize size, float alpha) { }
}
