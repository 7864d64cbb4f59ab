using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>Notes in the log what the player sees. A report of a fault then tells where it happened.</summary>
static class ScreenLog
{
    public static void Begin()
    {
        UIWrapper.OnPageShown += page => Log.Info($"Page {page.GetType().Name}");
        UIWrapper.OnPopupShown += popup => Log.Info($"Popup {popup?.GetType().Name}");
        UIWrapper.OnPopupHidden += popup => Log.Info($"Popup {popup.GetType().Name} closed");
    }
}
