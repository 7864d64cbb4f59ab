using Gridora.Core;

namespace Gridora.Config;

/// <summary>
/// Groups the versions of the game: rows of other sheets are limited to such a group. A game belongs to the highest row
/// that it has reached.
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
