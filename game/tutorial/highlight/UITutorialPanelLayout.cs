/*
 * Builds a cover over the whole root that takes the taps without drawing, and inside it the shade,
 * whose group starts at alpha 0 for the panel to fade in.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

sealed class UITutorialPanelLayout : ScreenLayout<UITutorialPanel>
{
    protected override void Build(Node root, UITutorialPanel panel)
    {
        var cover = root.Fill(name: "Cover");
        cover.Add<NonDrawingGraphic>();
        panel.panelButton = cover.Add<UIExtendedButton>();
        panel.background = cover.Fill(name: "Shade").Show(new Plate(Palette.Night.Fade(0.78f), 0)).Node.Add<Group>(group => group.Alpha = 0);
    }
}
