/*
 * Builds a panel with a titled ball and one line of text; nothing is handed to the popup, because
 * its class never changes them.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UIConfigUpdatePopupLayout : ScreenLayout<UIConfigUpdatePopup>
{
    const float Width = 680;

    protected override void Build(Node root, UIConfigUpdatePopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 536, Width));
        SearchingBall.BuildWithTitle(panel, "config_update_title");
        panel.Label("config_update_text", Styles.Line.Sized(38).Centred(), 30, 436, Width - 60, colour: Palette.SecondText);
    }
}
