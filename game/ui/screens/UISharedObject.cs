namespace Gridora.Ui;

/// <summary>A screen that stays visible across page changes, such as the header, footer or tutorial panel.</summary>
public class UISharedObject : UIObject
{
    bool canUpdate;

    public UISharedObject() => OverrideDisplayMode = DisplayMode.Canvas;

    public override int BaseOffset => 100;

    protected override void OnShowStart() => canUpdate = true;

    protected override void OnHideStart() => canUpdate = false;

    protected override void OnUpdate()
    {
        if (canUpdate)
            PerformUpdateActions();
    }

    /// <summary>Called every frame while it is shown.</summary>
    protected virtual void PerformUpdateActions() { }
}

public sealed class UISharedSystem(CanvasData canvasData) : UISystem<UISharedObject>(canvasData);
