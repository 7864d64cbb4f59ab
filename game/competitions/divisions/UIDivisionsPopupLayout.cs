/*
 * Builds the node tree of the divisions popup and hands its parts to the fields that
 * UIDivisionsPopup and UIDivisionsItem work with. Build places the headings, the list and the
 * blocker over it, while BuildRow is the template for the list's rows. Both place the bonus
 * columns from the same constants, which keeps each heading above its icons and numbers.
 */
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

sealed class UIDivisionsPopupLayout : ScreenLayout<UIDivisionsPopup>
{
    const float Height = 1690;
    const float ListTop = 246;
    const float ListHeight = 1410;
    const float RowHeight = UIDivisionsItem.Height;
    const float PlateLeft = 176;
    const float PlateRight = 28;
    /// <summary>
    /// The three columns start at 348, 564 and 780. In the first, the icon spans 348 to 414 and the
    /// number 420 to 556, short of the next column.
    /// </summary>
    const float FirstBonus = 348;
    const float BonusStep = 216;

    [Names(NamesAttribute.Text)]
    static readonly string[] columns = ["divisions_match_bonus", "divisions_season_bonus", "divisions_skill_bonus"];

    /// <summary>
    /// Static fields initialise in textual order, so columns, which BuildRow reads, is set before
    /// this.
    /// </summary>
    static readonly Template row = ListParts.Row<UIDivisionsItem>("Division", RowHeight, BuildRow);

    protected override void Build(Node root, UIDivisionsPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "divisions_title", Height));
        var behind = panel.Fill(name: "Ground");
        behind.Add<RightToLeftMirror>();
        popup.currentDivisionText = behind.Label("divisions_current", Styles.Line, 46, 124, 820, colour: Palette.SecondText).Taking("$");
        // The order matters: the popup addresses the skill heading as index 2.
        foreach (var (i, id) in columns.Index())
            popup.bonusHeadings.Add(behind.Label(id, Styles.Small, FirstBonus + 6 + i * BonusStep, 204, BonusStep - 14, colour: Palette.QuietText));
        var track = YardTrack.Divisions(0);
        behind.Plate(new Plate(track.Night.Dark, track.Corners) { Border = track.Border, Lip = track.Lip }, 40, ListTop - 6, 104, ListHeight + 12, "Field");

        popup.list = panel.At(0, ListTop, PopupFrame.Width, ListHeight, "List")
            .List(0, new Margins(0, 0, 0, UIDivisionItemFeedbacks.ExtensionHeight)).Rows<DivisionData>(row);
        popup.animationPanel = panel.At(0, ListTop, PopupFrame.Width, ListHeight, "Blocker");
        popup.animationPanel.Add<NonDrawingGraphic>();
    }

    static void BuildRow(Node node, UIDivisionsItem item)
    {
        item.size = node.Get<LayoutElement>()!;
        item.background = node.Fill(PlateLeft, 6, PlateRight, 6, "Plate").Show(Rows.Odd);
        // Tied to the bottom 124 units, so in the 274 high row of the current division it stays
        // below the extra 150.
        item.smallShield = node.AcrossBottom(0, RowHeight, "Small shield").Picture(new DivisionShield(1), PlateLeft + 24, 14, 80, 93);

        var bar = item.divisionBarFeedbacksHandler = UIDivisionItemFeedbacks.Build(node);
        // Starts at 164, so its texts, 190 further in, begin at 354, clear of the big shield,
        // which spans 186 to 332.
        bar.description = UIPopInElement.Build(node.Fill(PlateLeft - 12, 10, PlateRight - 12, 14, "Description"));
        var card = bar.description.content;
        card.Show(Plate.Claimable with { Corners = 26, Shadow = default });
        item.teamName = card.Label("", Styles.Heading.Sized(58), 190, 18, 620, colour: Palette.Ink);
        var tags = card.At(190, 88, 630, 46, "Moves");
        tags.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (12, new(0, 0.5f)));
        item.promotionDescription = tags.Tag(new Tag(Palette.Green.Neutral), "divisions_promotion", 0, 0, Palette.InkOnGreen).Taking("$");
        item.relegationDesctription = tags.Tag(new Tag(Palette.Red.Dark), "divisions_relegation", 0, 0, Palette.Chalk).Taking("$");

        bar.shield = UIPopInElement.Build(node.At(PlateLeft + 10, 46, 146, 170, "Big shield"));
        item.bigShield = bar.shield.content.Show(new DivisionShield(1));

        var bonuses = node.AcrossBottom(0, RowHeight, "Bonuses");
        // Filled in the column order that ShowBonus is called with: match, season, skill.
        for (var i = 0; i < columns.Length; i++)
        {
            item.bonusIcons.Add(bonuses.Picture(null, FirstBonus + i * BonusStep, 26, 66));
            item.bonusTexts.Add(bonuses.Label("", Styles.Heading.Sized(46), FirstBonus + 72 + i * BonusStep, 37, 136));
        }
    }
}
