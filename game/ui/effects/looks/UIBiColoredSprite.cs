using Gridora.Engine;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Ui;

/// <summary>Alternates a list row's background between two colours.</summary>
public sealed class UIBiColoredSprite : Component
{
    public Image? background;
    public SKColor baseColor = SKColors.White.Fade(0.09f);
    public SKColor secondaryColor = SKColors.White.Fade(0.045f);

    public void SetColor(int index)
    {
        background ??= Node.Below<Image>(withInactive: true);
        background?.Color = index % 2 == 0 ? baseColor : secondaryColor;
    }
}
