namespace Gridora.Core;

/// <summary>Version checks for a platform that this client never runs on.</summary>
public sealed class IosUtils
{
    public bool IsIos11orNewer => false;

    public bool IsIosVersionOrNewer(string version) => false;
}
