using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Global events for every button press and click. Button sounds are driven by them.</summary>
public static class ExtendedButtonEventContainer
{
    static ExtendedButtonEventContainer() => Statics.OnReset(() => OnButtonPress = OnButtonClick = null);

    public static Action<Node>? OnButtonPress { get; set; }

    public static Action<Node>? OnButtonClick { get; set; }
}
