using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Tells of every press and click in the game. The sounds of buttons come from here.</summary>
public static class ExtendedButtonEventContainer
{
    static ExtendedButtonEventContainer() => Statics.OnReset(() => OnButtonPress = OnButtonClick = null);

    public static Action<Node>? OnButtonPress { get; set; }

    public static Action<Node>? OnButtonClick { get; set; }
}
