namespace Gridora.Engine;

/// <summary>
/// A question above everything else, with a button for each answer. The game goes on behind it. Several are shown one
/// after the other.
/// </summary>
public static class Alert
{
    static readonly Queue<Action> waiting = [];

    static Alert() => Statics.OnReset(() =>
    {
        waiting.Clear();
        Shown = null;
        Answered = null;
        Font = "";
    });

    /// <summary>The font family of its texts; any when empty.</summary>
    public static string Font { get; set; } = "";

    /// <summary>Gets the text of the button that was pressed. It comes in a later frame, so that one can ask first and listen then.</summary>
    public static Action<string>? Answered { get; set; }

    internal static AlertBox? Shown { get; private set; }

    /// <summary>Asks. The back key means the first button.</summary>
    public static void Open(string title, string text, string button, params string[] others)
    {
        waiting.Enqueue(() =>
        {
            var node = Node.Make("Alert");
            World.Keep(node);
            Shown = node.Add<AlertBox>();
            Shown.Ask(title, text, [button, .. others]);
        });
        ShowNext();
    }

    internal static void Answer(string button)
    {
        Shown = null;
        App.Post(() => Answered?.Invoke(button));
        ShowNext();
    }

    static void ShowNext()
    {
        if (Shown is null && waiting.TryDequeue(out var show))
            show();
    }
}
