/*
 * Builds one list row that contains both headings, so a single template serves either separator.
 * Setup activates the heading that matches the separator's type and deactivates the other, which
 * also corrects a row that showed the other type before.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

/// <summary>The heading above the reigning champion, or above the previous ones.</summary>
public sealed class UIChampionsSeparatorItem : UIBaseItem
{
    public Node reigningChampsRoot = null!;
    public Node previousChampsRoot = null!;

    public static readonly Template Row = ListParts.Row<UIChampionsSeparatorItem>("Champions", 76, (row, item) =>
    {
        // The parent of the returned node is stored, so that SetActive switches everything below
        // that parent.
        item.reigningChampsRoot = row.SectionLine("rankings_reigning_champion", 16, 26, 928).Node.Parent!;
        item.previousChampsRoot = row.SectionLine("rankings_previous_champions", 16, 26, 928, Palette.SecondText).Node.Parent!;
    });

    public override void Setup(IListItemData item, int index)
    {
        if (item is not CompetitionReigningSeparatorData separator)
            return;
        reigningChampsRoot.SetActive(separator.Type == ChampionsSeparatorType.Reigning);
        previousChampsRoot.SetActive(separator.Type == ChampionsSeparatorType.Previous);
    }
}
