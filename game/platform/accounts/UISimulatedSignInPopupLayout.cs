/*
 * Builds the sign-in popup with one row per test identity. Marks and buttons must be added in the
 * order of Names, because the popup uses their index to find the identity.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Platform;

sealed class UISimulatedSignInPopupLayout : ScreenLayout<UISimulatedSignInPopup>
{
    protected override void Build(Node root, UISimulatedSignInPopup popup)
    {
        var panel = popup.BuildFrame(root, "simulated_signin_title", 900);
        popup.text = panel.Label("simulated_signin_text", Styles.Body.Sized(38), 44, 210, 928, 104, Palette.SecondText).Taking("[Account]");
        foreach (var (i, name) in SimulatedIdentities.Names.Index())
        {
            // With three names the last row starts at 332 + 2 * 132 = 596 and ends at 718, clear
            // of the frame's bottom buttons at 900 - 140 = 760.
            var row = panel.Plate(Parts.RowGround(i), 28, 332 + i * 132, 960, 122, name);
            row.Icon("helmet", Palette.SecondText, 28, 31, 60);
            row.Label("", Styles.Heading, 112, 36, 300).Text = name;
            popup.usedMarks.Add(row.Label("simulated_used", Styles.Small.AtRight(), 420, 46, 250, colour: Palette.Green.Light).Node);
            popup.identityButtons.Add(row.Button(ButtonKind.Ok, "menu_select", 700, 18, 240, 82).CoversRow(row));
        }
    }
}
