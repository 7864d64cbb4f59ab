using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>Logs each screen once its opening transition has ended, so that a bug report shows where the problem occurred.</summary>
static class ScreenLog
{
    public static void Begin()
    {
        UIWrapper.OnPageShown += LogWhenOpen;
        UIWrapper.OnPopupShown += LogWhenOpen;
        UIWrapper.OnPopupHidden += popup => Log.Info($"{popup.GetType().Name} is closed");
    }

    static void LogWhenOpen(UIObject? screen)
    {
        if (screen is null)
            return;
        screen.ShowEnd -= LogOpened;
        if (screen.IsEntering)
            screen.ShowEnd += LogOpened;
        else
            LogOpened(screen);
    }

    static void LogOpened(UIObject screen)
    {
        screen.ShowEnd -= LogOpened;
        Log.Info($"{screen.GetType().Name} is open");
    }
}
