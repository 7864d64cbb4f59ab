/*
 * Builds the rate popup and fills the fields that UIRateItPopup uses. The texts stay empty because
 * SetupAndShow sets them at each opening.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Services;

sealed class UIRateItPopupLayout : ScreenLayout<UIRateItPopup>
{
    protected override void Build(Node root, UIRateItPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "review_title", 720));
        panel.Add<RightToLeftMirror>();
        panel.Picture(new EnamelPin("experience", PinScheme.Gold), 418, 150, 180);
        popup.description = panel.Label("", Styles.Body.Sized(40).Centred() with { Place = TextPlace.Middle }, 60, 360, 896, 180);
        // The buttons are 468 wide with a gap of 24: 28 + 468 = 496, then 520.
        popup.noButton = panel.Button(ButtonKind.Quiet, "", 28, 570, 468, 112, name: "No");
        popup.yesButton = panel.Button(ButtonKind.Ok, "", 520, 570, 468, 112, name: "Yes");
    }
}
