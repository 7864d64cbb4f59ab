/*
 * Ranks bundles coarsely: BundlePriority compares the layer, in declaration order, before the
 * grade.
 */
namespace Gridora.Bundles;

public enum PriorityLayer
{
    Low,
    Standard,
    High,
}
