/*
 * Builds the screen that the news board and the company page share, with one small layout class
 * for each popup type. Build also assigns the popup's fields, which UIArticlesPopup uses without
 * null checks.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Platform;

abstract class ArticlesLayout<T> : ScreenLayout<T> where T : UIArticlesPopup, new()
{
    const float Top = 140;
    const float Bottom = 170;

    protected override void Build(Node root, T popup)
    {
        // This title is only the initial one; UICompanyPagePopup.Setup replaces it.
        var frame = PopupFrame.Titled(root, "news_title", 900);
        var panel = popup.Frame(frame);
        popup.title = frame.Title!;
        popup.list = panel.Fill(0, Top, 0, Bottom, "List").List(28, new Margins(28, 12, 28, 28)).Rows<Article>(UIArticleItem.Row);
        // The space around the list is 140 + 170 = 310, so changing either inset changes this sum
        // too.
        popup.list.FitPanel(panel, Top + Bottom);
        popup.status = panel.Fill(60, Top, 60, Bottom, "Status").Write("", Styles.Body.Sized(40).Centred() with { Place = TextPlace.Middle }, Palette.SecondText);
        popup.okButton = panel.AcrossBottom(38, 112, "Foot").Button(ButtonKind.Ok, "menu_ok", 28, 0, 960, 112);
    }
}

sealed class UINewsBoardPopupLayout : ArticlesLayout<UINewsBoardPopup>;

sealed class UICompanyPagePopupLayout : ArticlesLayout<UICompanyPagePopup>;
