using System.Drawing;
using System.Globalization;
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
public sealed record NotchData(NotchPosition Position, int Value)
{
    /// <summary>Reads the form "65-Top". Anything else gives no notch.</summary>
    public static NotchData Parse(string text) =>
        text.Split('-') is [var size, var edge, ..] && int.TryParse(size, CultureInfo.InvariantCulture, out var value)
        && Enum.TryParse<NotchPosition>(edge, out var position)
            ? new(position, value)
            : new(NotchPosition.None, 0);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Value}-{Position}");
}

/// <summary>A device model: its display name, and the id that the system reports.</summary>
public sealed record DeviceID(string Name, string Id)
{
    public DeviceID(string id) : this(id, id) { }
}

/// <summary>A shipped list of devices with notches.</summary>
public sealed class NotchOverrideSO : Asset
{
    public List<NotchDeviceData> notchDeviceData = [];
}

/// <summary>The notches of a device model.</summary>
public sealed record NotchDeviceData(DeviceID Device, params NotchData[] Notches)
{
    public NotchDeviceData(string id, params NotchData[] notches) : this(new DeviceID(id), notches) { }

    public string DeviceID => Device.Id;

    public string DeviceName => Device.Name;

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

    /// <summary>Searched after the devices added at run time, and before <see cref="internalOverrideData"/>.</summary>
    public NotchOverrideSO? projectOverrideData;

    public NotchOverrideSO? internalOverrideData;

    public static NotchManager? Instance { get; private set; }

    public RectangleF SafeArea => safeArea ??=
        FindDevice()?.GetSafeArea(Screen.Pixels) ?? new RectangleF(0, 0, Screen.Pixels.X, Screen.Pixels.Y);

    public int BottomMargin => (int)MathF.Ceiling(SafeArea.Y);

    public int TopMargin => (int)MathF.Ceiling(Screen.Pixels.Y - BottomMargin - SafeArea.Height);

    /// <summary>Replaces the list of devices with notches. Unnamed devices are skipped; an empty list changes nothing.</summary>
    public void Add(IEnumerable<NotchDeviceData>? devices)
    {
        var named = devices?.Where(d => !string.IsNullOrEmpty(d.DeviceID)).ToList();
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

    NotchDeviceData? FindDevice() =>
        extraNotches.Concat(projectOverrideData?.notchDeviceData ?? []).Concat(internalOverrideData?.notchDeviceData ?? [])
            .FirstOrDefault(device => device.DeviceID == Device.Model);
}
