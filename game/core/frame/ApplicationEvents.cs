namespace Gridora.Core;

/// <summary>Exposes the focus, minimise and quit events to classes that are not components.</summary>
public sealed class ApplicationEvents : SingletonBehaviour<ApplicationEvents>
{
    public event Action<bool>? Focused;

    public event Action<bool>? Paused;

    public event Action? Quitting;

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
