/*
 * Holds a colour for subclasses to apply; SetColorValues only stores it until ReloadComponent
 * runs.
 */
using Gridora.Ui;
using SkiaSharp;

namespace Gridora.Promotions;

public abstract class ColorComponent : ReloadableComponent
{
    public SKColorF color = SKColors.White;

    public void SetColorValues(float red, float green, float blue, float alpha) => color = new SKColorF(red, green, blue, alpha);
}
