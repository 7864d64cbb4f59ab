/*
 * Builds the nickname page from a stadium banner, a title over it and the shared editor, which it
 * stores in the page's field.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Player;

sealed class UIEditPlayerDetailsPageLayout : ScreenLayout<UIEditPlayerDetailsPage>
{
    const float StadiumEnd = 760;

    protected override void Build(Node root, UIEditPlayerDetailsPage page)
    {
        root.StadiumBanner(0, StadiumEnd, new Stadium(600));

        var column = root.Column();
        column.Label("tutorial_edit_profile_popup_title", Styles.Title.Sized(124).Centred(), 40, 200, 1000).Shadow(Palette.Night.Fade(0.8f), 6);
        // Starts at 760 - 125 = 635, so half of the 250-unit player picture overlaps the banner.
        page.editPlayerDetailsContainer = UIEditPlayerDetailsContainer.Build(column.At(60, StadiumEnd - 125, 960, 640, "Editor"));
    }
}
