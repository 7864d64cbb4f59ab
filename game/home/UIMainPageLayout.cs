/*
 * Builds the home page's node tree and fills in the fields that UIMainPage uses at run time. The
 * list, the empty-state card and the offers share one column between header and footer, while
 * title and season banner overlap inside the list's top node. Later code only switches these nodes
 * on and off or moves them, so each has to be assigned here.
 */
using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Promotions;
using Gridora.SeasonPass;
using Gridora.Social;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Home;

sealed class UIMainPageLayout : ScreenLayout<UIMainPage>
{
    const float Gap = 36;
    /// <summary>
    /// Used for the banner itself, the list's top padding and the position of the empty-state card,
    /// which therefore move together.
    /// </summary>
    const float TopHeight = 256;

    protected override void Build(Node root, UIMainPage page)
    {
        var column = root.Column();
        var area = column.Fill(0, UIHeaderLayout.Height, 0, UIFooterLayout.Height, "List");
        // The top padding is 28 + 256 + 32 = 316: the banner's offset, its height and a gap before
        // the first row.
        page.osa = area.List(Gap, new Margins(32, 28 + TopHeight + 32, 32, Gap))
            .Rows<TrainingData>(UITrainingMatchItem.Row)
            .Rows<FriendsEntryData>(UIRedirectToSocial.Row)
            .Rows<TrainingTutorialMatchData>(UITrainingTutorialMatchItem.Row)
            .Rows<MatchScheduleData>(UIMatchItem.Row)
            .Rows<MatchScoreData>(UIMatchItem.Row);
        // A child of the list, so that dragging it scrolls the list too.
        page.top = area.At(32, 28, PopupFrame.Width, TopHeight, "Top");
        page.titleImage = page.top.Fill(name: "Title");
        page.titleImage.Picture(new Wordmark("GRID", "ORA") { FirstSize = 130, SecondSize = 143, Edge = 15, Drop = 6 }, 208, 24, 600, 196);
        page.seasonPassBanner = SeasonBannerLayout.Build(page.top.Fill(name: "Season"));
        // The title shows until SetupSeasonPassBanner finds a visible season.
        page.seasonPassBanner.Node.SetActive(false);
        page.tutorial = UITutorialMainPage.Build(column, page);
        page.comingSoonRoot = ComingSoon(column);
        page.promoSystemDisplayGO = column.Fill(0, 0, 0, UIFooterLayout.Height, "Offers");
        page.promoSystemDisplayGO.OfferCarousel<UIMainPageOfferSection>(GR_LayoutDelegate.StartPageOffersSectionDisplayType, Engine.Screen.Reference.X, area);
        // The page switches the offers on when it is shown and off when it hides.
        page.promoSystemDisplayGO.SetActive(false);
    }

    static Node ComingSoon(Node column)
    {
        var card = column.Plate(Plate.Slab, 32, 176 + TopHeight + 32, PopupFrame.Width, 420, "Coming soon");
        card.Picture(new EnamelPin("league"), 418, 44, 180);
        card.Label("home_nothing_title", Styles.Heading.Sized(56).Centred(), 40, 248, 936);
        card.Label("home_nothing_text", Styles.Body.Centred(), 108, 316, 800, 90, Palette.SecondText);
        return card;
    }
}
