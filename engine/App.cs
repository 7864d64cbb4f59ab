namespace Gridora.Engine;

/// <summary>The application's life cycle and its main-thread queue.</summary>
public static class App
{
    static readonly List<Action> beforeFirstScene = [];
    static readonly List<Action> posted = [];

    static App() => Statics.OnReset(() =>
    {
        IsRunning = IsQuitting = QuitWanted = false;
        TargetFrameRate = 60;
        Quitting = null;
        beforeFirstScene.Clear();
        lock (posted)
            posted.Clear();
    });

    /// <summary>True from just before the first scene until the program quits.</summary>
    public static bool IsRunning { get; internal set; }

    public static bool IsQuitting { get; internal set; }

    public static int TargetFrameRate { get; set; } = 60;

    /// <summary>Called once when the program begins to quit, before anything is destroyed.</summary>
    public static Action? Quitting { get; set; }

    internal static bool QuitWanted { get; private set; }

    /// <summary>Runs an action on the main thread at the start of a frame. Thread-safe.</summary>
    public static void Post(Action action)
    {
        lock (posted)
            posted.Add(action);
    }

    /// <summary>Registers an action to run on the main thread before the first scene loads.</summary>
    public static void BeforeFirstScene(Action action) => beforeFirstScene.Add(action);

    /// <summary>Ends the program after this frame.</summary>
    public static void Quit() => QuitWanted = true;

    internal static void Begin()
    {
        IsRunning = true;
        foreach (var action in beforeFirstScene.ToArray())
            Guarded.Run(action, "before the first scene");
    }

    internal static void RunPosted()
    {
        Action[] due;
        lock (posted)
        {
            if (posted.Count == 0)
                return;
            due = [.. posted];
            posted.Clear();
        }

        foreach (var action in due)
            Guarded.Run(action, "posted call");
    }
}
