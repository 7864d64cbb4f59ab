/*
 * Gives the rest of the interface access to the header, footer and home page, with fallbacks for
 * when they do not exist.
 */
using Gridora.Home;

namespace Gridora.Ui;

public static partial class UIWrapper
{
    public static UIHeader? Header => UI?.Get<UIHeader>();

    public static UIFooter? Footer => UI?.Get<UIFooter>();

    /// <summary>
    /// A bar that is hidden or not there counts as height 0.
    /// </summary>
    public static partial (float Header, float Footer) GetShownBarHeights() =>
        (UI?.IsActiveInScene<UIHeader>() == true ? UIHeaderLayout.Height : 0, UI?.IsActiveInScene<UIFooter>() == true ? UIFooterLayout.Height : 0);

    /// <summary>
    /// Gives -1 without a page, an interface or a footer.
    /// </summary>
    public static partial int GetFooterIdxFromPage(UIPage? page) =>
        page is null ? -1 : UI?.TryGet<UIFooter>()?.GetFooterIdxFromPage(page) ?? -1;

    private static partial void OpenMainPage(bool closePopups) => OpenPage<UIMainPage>(closePopups);
}
