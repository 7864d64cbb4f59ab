namespace Gridora.Engine;

/// <summary>
/// The registry of scenes: named functions that build nodes. One scene is loaded at a time, alongside the nodes marked with
/// <see cref="World.Keep"/>.
/// </summary>
public static class Scenes
{
    sealed class Load : IOperation
    {
        internal string Name { get; set; } = "";

        public bool IsDone { get; internal set; }
    }

    static readonly Dictionary<string, Action<Scene>> builders = [];
    static Load? next;

    static Scenes() => Statics.OnReset(() =>
    {
        builders.Clear();
        next = null;
        Active = "";
    });

    /// <summary>The name of the last loaded scene, or an empty string.</summary>
    public static string Active { get; private set; } = "";

    public static void Define(string name, Action<Scene> build) => builders[name] = build;

    /// <summary>Requests a scene. It is loaded at the start of the next frame, never synchronously.</summary>
    public static IOperation LoadScene(string name)
    {
        if (!builders.ContainsKey(name))
            throw new ArgumentException($"There is no scene {name}");
        // An earlier pending request shares this operation, which now loads the new scene.
        next ??= new Load();
        next.Name = name;
        return next;
    }

    /// <summary>Loads the requested scene now. The main loop does so at the start of each frame.</summary>
    public static void LoadPending()
    {
        if (next is { } load)
            Replace(load);
    }

    static void Replace(Load load)
    {
        next = null;
        Clear();
        Steps.RunAllDestroyed();
        Active = load.Name;
        var scene = new Scene();
        Guarded.Run(() => builders[load.Name](scene), $"scene {load.Name}");
        World.Roots.AddRange(scene.Roots);
        Steps.Awaken(scene.Roots);
        load.IsDone = true;
    }

    internal static void EndAll() => Node.End([.. World.Roots]);

    static void Clear() => Node.End([.. World.Roots.Where(n => !n.IsKept)]);
}

/// <summary>A scene under construction: its nodes are asleep until the builder returns.</summary>
public sealed class Scene
{
    internal List<Node> Roots { get; } = [];

    /// <summary>Adds a root node. Components are created, and later started, in the order in which they are added.</summary>
    public Node Child(string name)
    {
        var node = new Node(name);
        Roots.Add(node);
        return node;
    }
}
