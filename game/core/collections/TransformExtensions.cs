/*
 * Destroys the direct children of a node, or searches its descendants by name.
 */
using Gridora.Engine;

namespace Gridora.Core;

public static class TransformExtensions
{
    public static void DestroyChildrenImmediate(this Node node)
    {
        // ToList takes a snapshot first, so destroying a child cannot disturb the enumeration.
        foreach (var child in node.Children.Reverse().ToList())
            child.DestroyNow();
    }

    /// <summary>A direct child wins over deeper nodes of that name.</summary>
    public static Node? FindChildRecursive(this Node node, string childName) =>
        node.Children.FirstOrDefault(child => child.Name == childName)
        ?? node.Children.Select(child => child.FindChildRecursive(childName)).FirstOrDefault(found => found is not null);
}
