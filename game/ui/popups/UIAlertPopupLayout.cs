/*
 * Builds the alert panel with empty texts and three buttons, which the popup fills and hides as
 * each alert needs.
 */
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

sealed class UIAlertPopupLayout : ScreenLayout<UIAlertPopup>
{
    protected override void Build(Node root, UIAlertPopup popup)
    {
        const float width = 900;
        var panel = popup.Frame(PopupFrame.Bare(root, 520, width));
        panel.Add<RightToLeftMirror>();
        popup.title = panel.Label("", Styles.Title.Sized(60).Centred(), 44, 44, width - 88);
        popup.message = panel.Label("", Styles.Body.Sized(38).Centred() with { Place = TextPlace.Middle }, 60, 130, width - 120, 220, Palette.SecondText);
        var row = panel.At(28, 380, width - 56, 112, "Buttons");
        row.Add<HorizontalGroup>(group => (group.Spacing, group.ExpandWidth, group.ExpandHeight) = (24, true, true));
        // List order sets the answer index: the first button is answer 0, which dismissal also
        // gives, and the middle one has the Ok look.
        foreach (var kind in new[] { ButtonKind.Quiet, ButtonKind.Ok, ButtonKind.Quiet })
        {
            var button = row.Button(kind, "", 0, 0, 264, 112);
            // Zero preferred width leaves the sizing to the expanding row, so that the visible
            // buttons share its 844 units whatever their captions.
            button.Node.Add<LayoutElement>(element => element.PreferredWidth = 0);
            popup.buttons.Add(button);
        }
    }
}
