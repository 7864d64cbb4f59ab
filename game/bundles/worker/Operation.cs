namespace Gridora.Bundles;

enum Operation
{
    Download,
    Load,

    /// <summary>Releases a bundle that nobody wants. Its memory is freed by <see cref="ResolvePendingUnload"/>.</summary>
    Unload,
    Delete,
    ResolvePendingUnload,
}
