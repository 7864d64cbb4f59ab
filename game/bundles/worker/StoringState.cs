/*
 * Tracks a bundle's file on its way into and out of the cache.
 */
namespace Gridora.Bundles;

public enum StoringState
{
    Undefined,
    NotPresent,
    Downloading,
    InCache,
    Clearing,
}
