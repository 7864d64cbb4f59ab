namespace Gridora.Core;

/// <summary>
/// Exposes the single instance of long-lived services, or null before it exists. Each owner adds its property in a partial
/// file in its own folder.
/// </summary>
public sealed partial class LibrariesManager : BaseManager
{
    public NotchManager? Notch => NotchManager.Instance;
}
