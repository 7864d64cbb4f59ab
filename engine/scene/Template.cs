namespace Gridora.Engine;

/// <summary>
/// A node tree outside any scene, built once by code and then copied. It is asleep: no callbacks run in it and no look-up finds it. It can
/// be read and modified, and later copies include the changes.
/// </summary>
public sealed class Template : Asset
{
    static readonly List<Template> all = [];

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

    /// <summary>All templates created so far.</summary>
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

    /// <summary>Defines a template, which is built on first use.</summary>
    public static Template Of(string name, Action<Node> build) => new(name, build);

    /// <summary>Copies the tree under a parent; the copy's life-cycle callbacks run synchronously.</summary>
    public Node Copy(Node? parent = null) => Root.Copy(parent);

    public T? Get<T>() where T : class => Root.Get<T>();
}
