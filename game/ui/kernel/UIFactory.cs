using System.Reflection;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Instantiates screens from their layouts.</summary>
public sealed class UIFactory(Node instanceParent)
{
    // The entry assembly is scanned too, because tests define their own screens.
    static readonly Lazy<Dictionary<Type, ScreenLayout>> layouts = new(() => new[] { Assembly.GetExecutingAssembly(), Assembly.GetEntryAssembly()! }
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(ScreenLayout)) && !type.IsAbstract)
        .Select(type => (ScreenLayout)Activator.CreateInstance(type)!)
        .ToDictionary(layout => layout.Screen));

    /// <summary>Every screen that has a layout.</summary>
    public static IReadOnlyCollection<Type> Screens => layouts.Value.Keys;

    /// <summary>Returns null for a type that has no layout.</summary>
    public T? CreateInstance<T>() where T : UIObject =>
        layouts.Value.GetValueOrDefault(typeof(T))?.Template.Copy(instanceParent).Get<T>();
}
