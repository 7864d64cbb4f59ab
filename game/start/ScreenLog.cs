using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>Logs each screen once its opening transition has ended, so that a bug report shows where the problem occurred.</summary>
static class ScreenLog
{
    public static void Begin()
    {
        UIWrapper.OnPageShown += NoteWhenThere;
        UIWrapper.OnPopupShown += NoteWhenThere;
        UIWrapper.OnPopupHidden += popup => Log.Info($"{popup.GetType().Name} is closed");
    }

    static void NoteWhenThere(UIObject? screen)
    {
        if (screen is null)
            return;
        screen.ShowEnd -= Note;
        if (screen.IsEntering)
            screen.ShowEnd += Note;
        else
            Note(screen);
    }

    static void Note(UIObject screen)
    {
        screen.ShowEnd -= Note;
        Log.Info($"{screen.GetType().Name} is open");
    }
}
