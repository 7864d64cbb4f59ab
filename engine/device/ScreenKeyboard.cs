namespace Gridora.Engine;

/// <summary>The on-screen keyboard. A desktop has none, so nothing is reported unless a platform provides one.</summary>
public static class ScreenKeyboard
{
    static ScreenKeyboard() => Statics.OnReset(() => (IsAvailable, HeightChanged) = (false, null));

    /// <summary>Raised with the keyboard's height in pixels; 0 when it has closed.</summary>
    public static event Action<int>? HeightChanged;

    /// <summary>Whether editing a field opens a keyboard.</summary>
    public static bool IsAvailable { get; set; }

    public static void ReportHeight(int pixels) => HeightChanged?.Invoke(pixels);
}
