/*
 * Spreads a row's logo indexes over its tiles and hides the tiles that are left over, as in a
 * short last row.
 */
using Gridora.Ui;

namespace Gridora.Teams;

public sealed class UITeamLogoRowItem : UIBaseItem
{
    public List<UITeamLogoItem> teamLogos = [];

    public override void Setup(IListItemData item, int index)
    {
        var logos = ((TeamLogoRowData)item).LogosIndex;
        foreach (var (i, slot) in teamLogos.Index())
        {
            slot.Node.SetActive(i < logos.Count);
            if (i < logos.Count)
                slot.Setup(logos[i]);
        }
    }
}
