using Gridora.Ui;

namespace Gridora.Teams;

/// <summary>The last row of a history that has older seasons.</summary>
public sealed class ClubHistoryLoadData(Action loadMore) : ListItemData
{
    public Action LoadMore { get; } = loadMore;
}
