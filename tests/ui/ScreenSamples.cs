using System.Reflection;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>A screen opened with sample data. The name distinguishes it from other samples of the same screen.</summary>
public sealed record ScreenSample(string Name, Action Open)
{
    /// <summary>How long the screen plays before its picture is taken.</summary>
    public float Seconds { get; init; } = 0.8f;

    public static ScreenSample Page<T>(Action? before = null, string variant = "") where T : UIPage =>
        new(typeof(T).Name + variant, () =>
        {
            before?.Invoke();
            UIWrapper.OpenPage<T>();
        });

    /// <summary>A popup above the home page.</summary>
    public static ScreenSample Popup<T>(Action<T>? after = null, string variant = "") where T : UIPopup =>
        new(typeof(T).Name + variant, () => UIWrapper.OpenPopup(after));
}

/// <summary>
/// The samples of a feature's screens. Subclasses are found by reflection, and every screen of the game must appear in one.
/// </summary>
public abstract class ScreenSamples
{
    public static IReadOnlyList<ScreenSample> All { get; } =
    [
        .. Assembly.GetExecutingAssembly().GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ScreenSamples)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .SelectMany(type => ((ScreenSamples)Activator.CreateInstance(type)!).Samples)
    ];

    public abstract IEnumerable<ScreenSample> Samples { get; }
}
