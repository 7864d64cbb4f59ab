/*
 * Builds the points panel and the template of one rule row. The popup copies that template into
 * rewardContainer, where a vertical group stacks the copies.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.SeasonPass;

sealed class UISeasonPointsInfoPopupLayout : ScreenLayout<UISeasonPointsInfoPopup>
{
    static readonly Template rule = Template.Of("Rule", row =>
    {
        row.Rect.SizeDelta = new(944, 98);
        row.Add<LayoutElement>(element => (element.PreferredWidth, element.PreferredHeight) = (944, 98));
        row.Add<RightToLeftMirror>();
        var view = row.Add<UIGenericContainer>();
        // The popup writes to the row through this view: SetBG replaces the ground, SetName the
        // text, and SetExtraText(0, ...) the points, which must therefore stay the first extra
        // text.
        view.bg = row.Show(Rows.Odd);
        view.name = row.Label("", Styles.Heading, 32, 24, 640);
        view.extraTexts.Add(row.Label("", Styles.Heading.Sized(56).AtRight(), 676, 21, 150, colour: Palette.Yellow.Light));
        row.Picture(new EnamelPin("season-pass"), 840, 9, 80);
    });

    protected override void Build(Node root, UISeasonPointsInfoPopup popup)
    {
        var panel = popup.SeasonFrame(root, "product_season_track_points", 1100);
        panel.Label("season_points_intro", Styles.Body.Sized(38).Centred() with { Place = TextPlace.Middle }, 56, 162, 904, 100, Palette.SecondText);
        // Six rows take 6 * 98 + 5 * 8 = 628 of the 640. A seventh would need 734 and reach past
        // the button at 944.
        popup.rewardContainer = panel.At(36, 282, 944, 640, "Rules");
        popup.rewardContainer.Add<VerticalGroup>(group => group.Spacing = 8);
        popup.rewardItem = rule;
        popup.confirm = panel.Button(ButtonKind.Ok, "menu_ok", 36, 944, 944, 112);
    }
}
