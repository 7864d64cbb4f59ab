namespace Gridora.Core;

/// <summary>
/// Gives the one instance of each long-lived service, or nothing before it exists. Every subsystem adds its own
/// services to this class, in a file of its own.
/// </summary>
public sealed partial class LibrariesManager : BaseManager
{
    public NotchManager? Notch => NotchManager.Instance;
}
