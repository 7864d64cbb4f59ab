/*
 * Builds the credits popup as a titled frame whose label starts empty, because the popup writes
 * the text on showing.
 */
using Gridora.Engine;

namespace Gridora.Ui;

sealed class UICreditsPopupLayout : ScreenLayout<UICreditsPopup>
{
    protected override void Build(Node root, UICreditsPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "options_credits", 900));
        popup.creditsText = panel.Label("", Styles.Body.Sized(40).Centred(), 68, 180, 880, 660);
    }
}
