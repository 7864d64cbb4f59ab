namespace Gridora.Core;

/// <summary>
/// Opens a system-style alert; on the desktop the UI shows it as a popup. The text of the pressed button is reported through
/// <see cref="NativeDispatcher"/> as <see cref="ButtonClicked"/>.
/// </summary>
public sealed class NativeAlertViewUtils
{
    public const string ButtonClicked = "alertButtonClicked";

    /// <summary>Raised with the title, the message and the button texts, of which the first one cancels.</summary>
    public event Action<string, string, IReadOnlyList<string>>? Opened;

    /// <summary>The texts are shown as they are. The game keeps running behind the alert.</summary>
    public void OpenAlertView(string title, string message, string button, string[]? otherButtons = null) =>
        Opened?.Invoke(title, message, [button, .. otherButtons ?? []]);
}
