using Gridora.Core;

namespace Gridora.Config;

/// <summary>The client's version, as sent to the server and used to filter the configuration.</summary>
public sealed class GR_VersionManager : BaseManager
{
    public EnterpriseBuildVersionNumbersSO? enterpriseBuildVersionNumbers;

    public uint ClientVersion => (uint)Math.Max(0, Utils.General.IsDevelopmentBuild ? GetEnterpriseVersionNumber() : Utils.General.ClientVersion);

    /// <summary>The version group of this client. Configuration rows can be limited to a range of groups.</summary>
    public uint VersionId { get; internal set; } = 1;

    public int GetEnterpriseVersionNumber() => enterpriseBuildVersionNumbers?.Android ?? 0;
}
