/*
 * Colours a row by the parity of the index given to SetColor, which looks up an unassigned
 * background below the node on first use.
 */
using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Alternates a list row's background between two colours.</summary>
public sealed class UIBiColoredSprite : Component
{
    public Image? background;
    public SKColor baseColor = new(38, 41, 46);
    public SKColor secondaryColor = new(23, 26, 31);

    public void SetColor(int index)
    {
        background ??= Node.Below<Image>(withInactive: true);
        background?.Color = index % 2 == 0 ? baseColor : secondaryColor;
    }
}
