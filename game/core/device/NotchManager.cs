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

/// <summary>An unusable strip along one edge of the screen, with its size in pixels.</summary>
public sealed record NotchData(NotchPosition Position, int Value);

/// <summary>The notches of a device model.</summary>
public sealed record NotchDeviceData(string Device, params NotchData[] Notches)
{
    /// <summary>Returns the usable area in pixels, with the origin at the bottom left. Left and right notches are ignored.</summary>
    public RectangleF GetSafeArea(Vector2 screen)
    {
        var bottom = Widest(NotchPosition.Bottom);
        return new RectangleF(0, bottom, screen.X, screen.Y - bottom - Widest(NotchPosition.Top));
    }

    int Widest(NotchPosition position) => Notches.Where(n => n.Position == position).Select(n => n.Value).DefaultIfEmpty().Max();
}

/// <summary>Provides the top and bottom safe-area margins in pixels. They are zero unless the device is listed here.</summary>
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

    /// <summary>Replaces the list of devices with notches. Unnamed devices are skipped; an empty list changes nothing.</summary>
    public void Add(IEnumerable<NotchDeviceData>? devices)
    {
        var named = devices?.Where(d => !string.IsNullOrEmpty(d.Device)).ToList();
        if (named is not { Count: > 0 })
            return;
        extraNotches.Clear();
        extraNotches.AddRange(named);
        ForceInitialization();
    }

    /// <summary>Recomputes the safe area on next access.</summary>
    public void ForceInitialization() => safeArea = null;

    protected override void OnCreated()
    {
        Instance = this;
        Screen.Resized += ForceInitialization;
    }

    protected override void OnDestroyed() => Screen.Resized -= ForceInitialization;
}
