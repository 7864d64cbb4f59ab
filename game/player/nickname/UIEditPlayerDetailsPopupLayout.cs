/*
 * Frames the popup under a title and places the shared nickname editor in it, which the popup
 * reaches through its field.
 */
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Player;

sealed class UIEditPlayerDetailsPopupLayout : ScreenLayout<UIEditPlayerDetailsPopup>
{
    protected override void Build(Node root, UIEditPlayerDetailsPopup popup)
    {
        var panel = popup.Frame(PopupFrame.Titled(root, "nickname_title", 836));
        popup.editPlayerDetailsContainer = UIEditPlayerDetailsContainer.Build(panel.At(28, 156, 960, 640, "Editor"));
    }
}
