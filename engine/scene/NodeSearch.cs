using System.Diagnostics.CodeAnalysis;

namespace Gridora.Engine;

// Look-ups by class or interface. They never return anything destroyed, even when called on a destroyed node.
public sealed partial class Node
{
    /// <summary>The first component of that type on this node.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.Dead)
                return found;
        return null;
    }

    public bool TryGet<T>([NotNullWhen(true)] out T? found) where T : class => (found = Get<T>()) is not null;

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public IEnumerable<T> GetAll<T>() where T : class => components.Where(c => !c.Dead).OfType<T>();

    /// <summary>The first component of that type on this node or its descendants, depth first.</summary>
    public T? Below<T>(bool withInactive = false) where T : class
    {
        if (!withInactive && !Active)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (child.Below<T>(withInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>All components of that type on this node and its descendants, depth first.</summary>
    public List<T> AllBelow<T>(bool withInactive = false) where T : class
    {
        var all = new List<T>();
        Collect(all, withInactive);
        return all;
    }

    /// <summary>The nearest component of that type on this node or its ancestors.</summary>
    public T? Above<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>A child by name, or a descendant by a slash-separated path.</summary>
    public Node? Find(string path)
    {
        Node? node = this;
        foreach (var name in path.Split('/'))
            node = node?.children.Find(c => c.Name == name);
        return node.Alive() ? node : null;
    }

    void Collect<T>(List<T> all, bool withInactive) where T : class
    {
        if (!withInactive && !Active)
            return;
        foreach (var component in components)
            if (component is T found && !component.Dead)
                all.Add(found);
        foreach (var child in children)
            child.Collect(all, withInactive);
    }
}
