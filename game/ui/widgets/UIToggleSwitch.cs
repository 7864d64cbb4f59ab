using Gridora.Config;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>A toggle with a sliding knob, and a label for its state on the side opposite the knob.</summary>
public sealed class UIToggleSwitch : Component
{
    const float animationTime = 0.15f;

    public Toggle toggle = null!;
    public Image ground = null!;
    public LocalizedRichText on = null!;
    public LocalizedRichText off = null!;

    float slid;

    float Goal => toggle.Value ? 1 : 0;

    protected override void OnStarted() => Show(Goal);

    protected override void OnUpdate()
    {
        if (slid == Goal)
            return;
        var step = Time.UnscaledDelta / animationTime;
        Show(slid < Goal ? Math.Min(1, slid + step) : Math.Max(0, slid - step));
    }

    void Show(float value)
    {
        slid = value;
        ground.Sprite = new Switch(toggle.Value) { Slid = slid };
        on.Node.SetActive(slid > 0.5f);
        off.Node.SetActive(slid <= 0.5f);
    }
}
