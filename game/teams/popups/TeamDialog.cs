/*
 * Extension methods from which a popup's layout puts a small dialog together. Dialog makes the
 * panel, and the others place the title, text and buttons in it at measures derived from Width.
 * Buttons stores its two buttons in the popup, and ConfirmSpinner has to be called after it,
 * because it finds its place through confirmButton.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

/// <summary>The common layout of the small team popups: a title, a text, and buttons at the bottom.</summary>
static class TeamDialog
{
    public const float Width = 880;

    const float ButtonWidth = 400;

    public static Node Dialog(this UIPopup popup, Node root, float height) => popup.Frame(PopupFrame.Bare(root, height, Width));

    /// <summary>
    /// The label is 800 wide and starts at 40, which leaves the same margin on both sides.
    /// </summary>
    public static LocalizedRichText DialogTitle(this Node panel, [Names(NamesAttribute.Text)] string textId) =>
        panel.Label(textId, Styles.Title.Sized(76).Centred(), 40, 48, Width - 80, name: "Title").Shadow(Palette.Night.Fade(0.8f), 4).Taking("$");

    public static LocalizedRichText DialogText(this Node panel, [Names(NamesAttribute.Text)] string textId, float y) =>
        panel.Label(textId, Styles.Body.Sized(40).Centred() with { Place = TextPlace.Middle }, 60, y, Width - 120, 156, Palette.SecondText).Taking("$");

    /// <summary>
    /// Spans the dialog but for 28 on each side, so it is 824 wide.
    /// </summary>
    public static UIButtonWrapper OnlyButton(this Node panel, [Names(NamesAttribute.Text)] string textId) =>
        panel.AcrossBottom(36, 112, "Buttons").Button(ButtonKind.Ok, textId, 28, 0, Width - 56, 112);

    public static void Buttons(this UIConfirmationPopup popup, Node panel, ButtonKind kind, [Names(NamesAttribute.Text)] string confirmId)
    {
        var line = panel.AcrossBottom(36, 112, "Buttons");
        line.Add<RightToLeftMirror>();
        popup.cancelButton = line.Button(ButtonKind.Quiet, "team_cancel", 28, 0, ButtonWidth, 112);
        // Starts at 880 - 28 - 400 = 452. The cancel button ends at 428, so 24 is left between
        // them, and a change of ButtonWidth moves both edges of that gap.
        popup.confirmButton = line.Button(kind, confirmId, Width - 28 - ButtonWidth, 0, ButtonWidth, 112);
    }

    /// <summary>Covers only the confirm button, so that the player can still cancel if the server never responds.</summary>
    public static UILoadingPanel ConfirmSpinner(this UIConfirmationPopup popup) => popup.confirmButton.Node.Parent!
        .At(Width - 28 - ButtonWidth, 0, ButtonWidth, 122, "Pending").Busy(26, 84);
}
