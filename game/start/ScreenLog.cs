using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Start;

/// <summary>
/// Notes in the log what the player sees, once it has come in and can be used. A report of a fault then tells where it
/// happened.
/// </summary>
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
