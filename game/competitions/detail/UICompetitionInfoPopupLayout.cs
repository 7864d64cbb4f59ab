/*
 * Builds the heading, the main description and the line plates of the rules popup and hands them
 * to its fields. The plates use LinesTop and LineStep, the constants from which the popup later
 * works out its height.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

sealed class UICompetitionInfoPopupLayout : ScreenLayout<UICompetitionInfoPopup>
{
    /// <summary>
    /// Also the most descriptions that the popup can show.
    /// </summary>
    const int Lines = 6;

    protected override void Build(Node root, UICompetitionInfoPopup popup)
    {
        var frame = PopupFrame.Titled(root, "", UICompetitionInfoPopup.LinesTop);
        popup.panel = popup.Frame(frame);
        popup.infoTitle = frame.Title!;
        var body = popup.panel.Fill(name: "Body");
        body.Add<RightToLeftMirror>();
        popup.infoMainDescr = body.Label("", Styles.Body.Sized(38), 44, 146, 928, 104, Palette.SecondText);
        for (var i = 0; i < Lines; i++)
        {
            var line = body.Plate(Parts.RowGround(i), 28, UICompetitionInfoPopup.LinesTop + i * UICompetitionInfoPopup.LineStep, 960, 108, "Line");
            line.Icon("ball", Palette.Orange.Light, 28, 32, 44);
            // The label must stay a direct child of its plate, because the popup switches lines on
            // and off through the label's parent.
            popup.infoSubDescrLst.Add(line.Label("", Styles.Body with { Place = TextPlace.Middle }, 96, 6, 840, 96).Taking("$"));
        }
    }
}
