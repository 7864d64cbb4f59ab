namespace Gridora.Core;

/// <summary>Exposes the focus, minimise and quit events to classes that are not components.</summary>
public sealed class ApplicationEvents : SingletonBehaviour<ApplicationEvents>
{
    public Action<bool>? Focused { get; set; }

    public Action<bool>? Paused { get; set; }

    public Action? Quitting { get; set; }

    public static bool IsQuitting => Engine.App.IsQuitting;

    public bool HasFocus { get; private set; } = true;

    protected override void OnFocused(bool focused)
    {
        HasFocus = focused;
        Focused?.Invoke(focused);
    }

    protected override void OnPaused(bool paused) => Paused?.Invoke(paused);

    protected override void OnQuit() => Quitting?.Invoke();
}
