namespace Gridora.Ui;

/// <summary>A short-lived overlay, drawn above the page and below the header and footer.</summary>
public abstract class UIFlyer : UIObject
{
    public override int BaseOffset => 10;
}

public sealed class UIFlyerSystem(CanvasData canvasData) : UISystem<UIFlyer>(canvasData);
