using Gridora.Core;

namespace Gridora.Config;

/// <summary>
/// Maps the client version to a version group, to which rows of other sheets can be limited. A client belongs to the last row
/// whose version it has reached.
/// </summary>
public sealed class VersionMatrixReader : IConfigurationReader
{
    public PrioritySortingOrder Priority => PrioritySortingOrder.TheHighest;

    public void OnConfigFileParsed(IFileParser parser)
    {
        if (Managers.Get<GR_VersionManager>() is not { } version)
            return;
        var row = parser.GetEntries("versionMatrixList").FindLast(r => r.GetInt("androidVersion") <= version.ClientVersion);
        version.VersionId = (uint)(row?.GetInt("id") ?? 1);
    }
}
