using Gridora.Engine;
using SkiaSharp;

namespace Gridora.Promotions;

/// <summary>Tints the image on its node.</summary>
public sealed class ImageColorComponent : ColorComponent
{
    public override void ReloadComponent()
    {
        Get<Image>()?.Color = (SKColor)color;
        IsReady = true;
    }
}
