/*
 * Holds the scene's root nodes, answers look-ups and carries out delayed destruction. Component
 * look-ups scan Steps.Living, while node look-ups walk the tree from Roots. DestroyLater only
 * queues a node with its due time; nothing happens to it until a later DestroyDue call. A statics
 * reset empties both lists.
 */
namespace Gridora.Engine;

/// <summary>The live scene graph: the root nodes in order, and global look-ups.</summary>
public static class World
{
    static readonly List<(Node Node, double When)> delayedDestroys = [];

    static World() => Statics.OnReset(() =>
    {
        Roots.Clear();
        delayedDestroys.Clear();
    });

    internal static List<Node> Roots { get; } = [];

    public static IReadOnlyList<Node> TopNodes => Roots;

    /// <summary>The first component of that class or interface, in creation order.</summary>
    public static T? Find<T>(bool withInactive = false) where T : class
    {
        foreach (var component in Steps.Living)
            if (component is T found && !component.Dead && (withInactive || component.Node.Active))
                return found;
        return null;
    }

    /// <summary>
    /// The result is a new list, so a caller can change the scene while going through it.
    /// </summary>
    public static List<T> FindAll<T>(bool withInactive = false) where T : class =>
        [.. Steps.Living.Where(c => !c.Dead && (withInactive || c.Node.Active)).OfType<T>()];

    /// <summary>Finds an active node by name, anywhere in the hierarchy.</summary>
    public static Node? ByName(string name) => First(n => n.Name == name);

    public static Node? ByTag(string tag) => First(n => n.Tag == tag);

    /// <summary>Makes the node's whole tree survive scene loads.</summary>
    public static void Keep(Node node) => node.Root.IsKept = true;

    internal static void DestroyLater(Node node, float seconds) => delayedDestroys.Add((node, Time.ExactNow + seconds));

    internal static void DestroyDue()
    {
        // Runs backwards because RemoveAt shifts only the entries behind i, which have been
        // visited already.
        for (var i = delayedDestroys.Count - 1; i >= 0; i--)
        {
            var (node, when) = delayedDestroys[i];
            // An entry whose node has died by other means is dropped at once, without waiting for
            // its time.
            if (when > Time.ExactNow && node.Alive())
                continue;
            delayedDestroys.RemoveAt(i);
            if (node.Alive())
                node.Destroy();
        }
    }

    static Node? First(Predicate<Node> test)
    {
        foreach (var root in Roots)
            if (First(root, test) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Depth-first, parent before children. An inactive node hides its whole subtree, even from a
    /// test that a descendant would pass.
    /// </summary>
    static Node? First(Node node, Predicate<Node> test)
    {
        if (!node.Active)
            return null;
        if (test(node))
            return node;
        foreach (var child in node.Children)
            if (First(child, test) is { } found)
                return found;
        return null;
    }
}
