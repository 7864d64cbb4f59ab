/*
 * Builds the node tree of the confirm popup and hands its parts to the popup's public fields,
 * which the popup uses without null checks.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Competitions;

sealed class UILiveMatchProgressionConfirmPopupLayout : ScreenLayout<UILiveMatchProgressionConfirmPopup>
{
    protected override void Build(Node root, UILiveMatchProgressionConfirmPopup popup)
    {
        var frame = PopupFrame.Titled(root, "progression_confirm_title", height: 700);
        var panel = popup.Frame(frame);
        panel.Add<RightToLeftMirror>();
        popup.titleText = frame.Title!;
        popup.headerBg = panel.Across(0, 146, "Header").Show(new Plate(new(Palette.Orange.Neutral, Palette.Orange.Dark), new(48, 48, 0, 0)));
        // The header is created after the title, so it is moved ahead of the nodes that the panel
        // already holds.
        popup.headerBg.Node.SetIndex(0);

        var match = panel.Plate(new Well(28), 28, 182, 960, 168, "Match");
        // Keeps the first team on the left when the rest of the panel is mirrored.
        RightToLeftMirror.Exclude(match);
        // The border is drawn white and tinted through Color, so SetSeasonColors can recolour it
        // through the frames list.
        var border = match.Fill(name: "Frame").Show(new Plate(default, 28) { Border = new(5, SKColors.White) });
        border.Color = Palette.Orange.Neutral;
        popup.frames.Add(border);
        // The sides leave 418 to 542 free, and the pin, 108 wide at 426, sits centred there.
        popup.firstTeamInfo = UIMatchSide.Build(match, 8, 0, 410, 168, isRight: false);
        popup.secondTeamInfo = UIMatchSide.Build(match, 542, 0, 410, 168, isRight: true);
        match.Picture(new EnamelPin("progression"), 426, 28, 108);

        panel.Label("progression_confirm_text", Styles.Body.Sized(38).Centred(), 64, 392, 888, 110);
        popup.cancelButton = panel.Button(ButtonKind.Chalk, "menu_no", 28, 544, 468, 112);
        popup.confirmButton = panel.Button(ButtonKind.Ok, "menu_confirm", 520, 544, 468, 112);
    }
}
