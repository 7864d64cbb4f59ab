namespace Gridora.Ui;

/// <summary>Something that flies over the page for a moment, below header and footer.</summary>
public abstract class UIFlyer : UIObject
{
    public override int BaseOffset => 10;
}

public sealed class UIFlyerSystem(CanvasData canvasData) : UISystem<UIFlyer>(canvasData);
