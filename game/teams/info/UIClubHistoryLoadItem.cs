/*
 * Turns a click on the row into a request for more seasons, through the callback its bound data
 * carries.
 */
using Gridora.Ui;

namespace Gridora.Teams;

public sealed class UIClubHistoryLoadItem : UIBaseItem
{
    public UIButtonWrapper loadButton = null!;

    ClubHistoryLoadData? data;

    public override void Setup(IListItemData item, int index) => data = (ClubHistoryLoadData)item;

    protected override void OnCreated() => loadButton.AddListener(() => data?.LoadMore());
}
