using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>A row of the crest picker.</summary>
public sealed class TeamLogoRowData(uint[] logosIndex) : ListItemData
{
    public IReadOnlyList<uint> LogosIndex { get; } = logosIndex;
}
