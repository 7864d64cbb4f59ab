using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Services;

sealed class UILiveIssuesPopupLayout : ScreenLayout<UILiveIssuesPopup>
{
    const float Width = 680;

    protected override void Build(Node root, UILiveIssuesPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Bare(root, 540, Width));
        panel.Picture(new EnamelPin("clock", PinScheme.Energy), 250, 60, 180);
        popup.title = panel.Label("liveissues_title", Styles.Title.Sized(72).Centred(), 30, 284, Width - 60).Shadow(Palette.Night.Fade(0.8f), 4);
        popup.text = panel.Label("liveissues_text", Styles.Body.Sized(34).Centred(), 40, 384, Width - 80, 100, Palette.SecondText);
        popup.learnMoreBtn = panel.Button(ButtonKind.Quiet, "liveissues_more", 140, 520, 400, 104);
    }
}
