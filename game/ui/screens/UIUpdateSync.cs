using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Runs a screen's per-frame components only while it is shown. For screens whose node stays active when they are hidden.</summary>
public sealed class UIUpdateSync : Component
{
    public UIObject ui = null!;
    public List<Component> behaviours = [];

    /// <summary>Call at the end of a layout: it collects the enabled components that update in every frame.</summary>
    public static UIUpdateSync AddTo(UIObject screen) => screen.Node.Add<UIUpdateSync>(sync =>
    {
        sync.ui = screen;
        sync.behaviours = screen.Node.AllBelow<Component>(withInactive: true).FindAll(component => component is { Enabled: true, HasUpdate: true });
    });

    public void OnSetupComponents(bool enabled)
    {
        foreach (var behaviour in behaviours.Where(behaviour => behaviour.Alive()))
            behaviour.Enabled = enabled;
    }

    protected override void OnCreated()
    {
        ui.ShowStart += _ => OnSetupComponents(true);
        ui.HideEnd += _ => OnSetupComponents(false);
    }
}
