using System.Drawing;
using System.Numerics;
using Gridora.Engine;

namespace Gridora.Core;

public enum NotchPosition
{
    None,
    Top,
    Bottom,
    Right,
    Left,
}

/// <summary>A band of the screen, so many pixels wide, on which nothing can be seen or touched.</summary>
public sealed record NotchData(NotchPosition Position, int Value);

/// <summary>The bands of a device model.</summary>
public sealed record NotchDeviceData(string Device, params NotchData[] Notches)
{
    /// <summary>What they leave of the screen: pixels, origin bottom left. Bands at the sides don't count.</summary>
    public RectangleF GetSafeArea(Vector2 screen)
    {
        var bottom = Widest(NotchPosition.Bottom);
        return new RectangleF(0, bottom, screen.X, screen.Y - bottom - Widest(NotchPosition.Top));
    }

    int Widest(NotchPosition position) => Notches.Where(n => n.Position == position).Select(n => n.Value).DefaultIfEmpty().Max();
}

/// <summary>
/// Tells how many pixels to keep free at the top and at the bottom. A window has all of its area; only a device that is
/// listed here keeps some for itself.
/// </summary>
public sealed class NotchManager : Component
{
    static NotchManager() => Statics.OnReset(() => Instance = null);

    readonly List<NotchDeviceData> extraNotches = [];
    RectangleF? safeArea;

    public static NotchManager? Instance { get; private set; }

    public RectangleF SafeArea => safeArea ??=
        extraNotches.Find(n => n.Device == Device.Model)?.GetSafeArea(Screen.Pixels) ?? new RectangleF(0, 0, Screen.Pixels.X, Screen.Pixels.Y);

    public int BottomMargin => (int)MathF.Ceiling(SafeArea.Y);

    public int TopMargin => (int)MathF.Ceiling(Screen.Pixels.Y - BottomMargin - SafeArea.Height);

    /// <summary>Replaces the list of devices with bands. Those without a name are left out; an empty list changes nothing.</summary>
    public void Add(IEnumerable<NotchDeviceData>? devices)
    {
        var named = devices?.Where(d => !string.IsNullOrEmpty(d.Device)).ToList();
        if (named is not { Count: > 0 })
            return;
        extraNotches.Clear();
        extraNotches.AddRange(named);
        ForceInitialization();
    }

    /// <summary>Looks at the screen anew at the next question.</summary>
    public void ForceInitialization() => safeArea = null;

    protected override void OnCreated()
    {
        Instance = this;
        Screen.Resized += ForceInitialization;
    }

    protected override void OnDestroyed() => Screen.Resized -= ForceInitialization;
}
