using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UIConfigUpdatePopupLayout : ScreenLayout<UIConfigUpdatePopup>
{
    const float Width = 680;

    protected override void Build(Node root, UIConfigUpdatePopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 536, Width));
        SearchingBall.Build(panel, 210, 44, 260);
        panel.Label("config_update_title", Styles.Title.Sized(72).Centred(), 30, 342, Width - 60).Shadow(Palette.Night.Fade(0.8f), 4);
        panel.Label("config_update_text", Styles.Line.Sized(38).Centred(), 30, 436, Width - 60, colour: Palette.SecondText);
    }
}
