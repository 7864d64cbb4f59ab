namespace Gridora.Ui;

/// <summary>A developer screen, drawn above all popups.</summary>
public abstract class UIDebugObject : UIObject
{
    public override int BaseOffset => 500;
}

public sealed class UIDebugSystem(CanvasData canvasData) : UISystem<UIDebugObject>(canvasData);
