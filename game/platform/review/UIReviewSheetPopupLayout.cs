/*
 * Builds the review sheet: a description, a row of five stars, a note and two buttons. It fills
 * the popup's star lists and button fields, which the popup's code relies on.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Platform;

sealed class UIReviewSheetPopupLayout : ScreenLayout<UIReviewSheetPopup>
{
    protected override void Build(Node root, UIReviewSheetPopup popup)
    {
        const float size = 140;
        var panel = popup.Frame(PopupFrame.Titled(root, "review_title", 760));
        panel.Add<RightToLeftMirror>();
        panel.Label("rateit_descr", Styles.Heading.Sized(58).Centred(), 44, 160, 928);
        var well = panel.Plate(new Well(32), 28, 250, 960, 210);
        for (var i = 0; i < 5; i++)
        {
            // The stars are 176 apart, so the last starts at 58 + 4 * 176 = 762 and ends at 902,
            // which leaves 58 of the well's 960 on the right as on the left.
            var star = well.At(58 + i * 176, 28, size, size, $"Star {i + 1}");
            star.Picture(new EnamelPin("experience", PinScheme.Slate), 0, 0, size);
            // The gold pin covers the slate one, so hiding it shows an unlit star. Both lists are
            // filled in the same order, because the popup matches them by index.
            popup.litStars.Add(star.Picture(new EnamelPin("experience", PinScheme.Gold), 0, 0, size).Node.Playing(Motions.Received));
            popup.starButtons.Add(star.Clickable());
        }

        panel.Label("review_simulated", Styles.Body.Sized(34).Centred() with { Place = TextPlace.Middle }, 44, 484, 928, 100, Palette.SecondText);
        popup.laterButton = panel.Button(ButtonKind.Quiet, "rateit_later", 28, 610, 468, 112);
        popup.submitButton = panel.Button(ButtonKind.Ok, "rateit_ok", 520, 610, 468, 112);
    }
}
