using Gridora.Core;

namespace Gridora.Config;

/// <summary>Which game this is, for the server and for the configuration.</summary>
public sealed class GR_VersionManager : BaseManager
{
    public uint ClientVersion { get; } = (uint)Utils.General.ClientVersion;

    /// <summary>The group of versions that this one belongs to, which rows of the configuration name.</summary>
    public uint VersionId { get; internal set; } = 1;
}
