namespace Gridora.Engine;

/// <summary>The scenes by name: code that builds their nodes. One is there at a time, beside all that is kept.</summary>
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

    /// <summary>The name of the scene that was loaded last, or nothing.</summary>
    public static string Active { get; private set; } = "";

    public static void Define(string name, Action<Scene> build) => builders[name] = build;

    /// <summary>Asks for a scene. It is put in place at the beginning of a frame, never inside this call.</summary>
    public static IOperation LoadScene(string name)
    {
        if (!builders.ContainsKey(name))
            throw new ArgumentException($"There is no scene {name}");
        // Who asked before waits for the same switch, which now leads elsewhere.
        next ??= new Load();
        next.Name = name;
        return next;
    }

    /// <summary>Removes the scene's nodes when it is the active one; else nothing happens.</summary>
    public static void UnloadScene(string name)
    {
        if (Active != name)
            return;
        Clear();
        Active = "";
    }

    internal static void PutInPlace()
    {
        if (next is not { } load)
            return;
        next = null;
        Clear();
        Steps.BuryAll();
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

/// <summary>A scene while it is being built: all its nodes sleep until the builder is done.</summary>
public sealed class Scene
{
    internal List<Node> Roots { get; } = [];

    /// <summary>Adds a node at the top. Components are created, and later started, in the order written.</summary>
    public Node Child(string name)
    {
        var node = new Node(name);
        Roots.Add(node);
        return node;
    }
}
