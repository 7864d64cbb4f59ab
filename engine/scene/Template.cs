namespace Gridora.Engine;

/// <summary>
/// A tree of nodes outside every scene, made once by code and then copied. It sleeps: no step ever runs in it and no
/// look-up finds it, but it can be read and changed, and its copies show the change.
/// </summary>
public sealed class Template : Asset
{
    readonly Action<Node> build;
    Node? root;

    Template(string name, Action<Node> build)
    {
        Name = name;
        this.build = build;
        lock (all)
            all.Add(this);
        Statics.OnReset(() => root = null);
    }

    static readonly List<Template> all = [];

    /// <summary>Every template made so far.</summary>
    public static IReadOnlyList<Template> All
    {
        get
        {
            lock (all)
                return [.. all];
        }
    }

    public Node Root
    {
        get
        {
            if (root is null)
            {
                root = new Node(Name);
                build(root);
            }

            return root;
        }
    }

    /// <summary>Names a template and says how to build it, which happens at its first use.</summary>
    public static Template Of(string name, Action<Node> build) => new(name, build);

    /// <summary>Copies the tree below a parent; the steps of the copy run inside this call.</summary>
    public Node Copy(Node? parent = null) => Root.Copy(parent);

    public T? Get<T>() where T : class => Root.Get<T>();
}
