using System.Reflection;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>A screen with something to see in it, by a name that tells it from other samples of the same screen.</summary>
public sealed record ScreenSample(string Name, Action Open)
{
    public static ScreenSample Page<T>(Action? before = null, string variant = "") where T : UIPage =>
        new(typeof(T).Name + variant, () =>
        {
            before?.Invoke();
            UIWrapper.OpenPage<T>();
        });

    /// <summary>A popup above the home page.</summary>
    public static ScreenSample Popup<T>(Action<T>? after = null, string variant = "") where T : UIPopup =>
        new(typeof(T).Name + variant, () =>
        {
            UIWrapper.OpenPopup<T>();
            if (UIWrapper.CurrentPopup is T popup)
                after?.Invoke(popup);
        });
}

/// <summary>
/// The samples of a subsystem's screens. Every class of this kind is found by itself; every screen of the game stands in one.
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
