using System.Reflection;
using Gridora.Home;
using Gridora.Ui;

namespace Gridora.Tests.Ui;

/// <summary>A screen opened with sample data. The name distinguishes it from other samples of the same screen.</summary>
public sealed record ScreenSample(string Name, Action Open)
{
    /// <summary>How long the screen plays before its picture is taken.</summary>
    public float Seconds { get; init; } = 0.8f;

    /// <summary>The page or popup with which the name begins. Null for the samples of other things, such as the header.</summary>
    public Type? Screen =>
        ScreenSamples.PagesAndPopups.Where(screen => Name.StartsWith(screen.Name, StringComparison.Ordinal)).MaxBy(screen => screen.Name.Length);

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
    public static IReadOnlyList<Type> PagesAndPopups { get; } = [.. typeof(UIMainPage).Assembly.GetTypes()
        .Where(type => !type.IsAbstract && (type.IsSubclassOf(typeof(UIPage)) || type.IsSubclassOf(typeof(UIPopup))))];

    public static IReadOnlyList<ScreenSample> All { get; } =
    [
        .. Assembly.GetExecutingAssembly().GetTypes()
            .Where(type => type.IsSubclassOf(typeof(ScreenSamples)) && !type.IsAbstract)
            .OrderBy(type => type.Name, StringComparer.Ordinal)
            .SelectMany(type => ((ScreenSamples)Activator.CreateInstance(type)!).Samples)
    ];

    public abstract IEnumerable<ScreenSample> Samples { get; }
}
