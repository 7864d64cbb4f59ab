/*
 * Maps each kind of company page to a page key and a title, and opens it in UICompanyPagePopup.
 * All the public methods end in Display, so a new page needs just one more method with its key and
 * title id.
 */
using Gridora.Core;
using Gridora.Platform;
using Gridora.Ui;

namespace Gridora.Services;

/// <summary>Opens the publisher's pages inside the game.</summary>
public sealed class CompanyInfoManager : BaseManager
{
    /// <summary>
    /// Looked up on each use and null while no manager is registered, so callers use "?.".
    /// </summary>
    public static CompanyInfoManager? Instance => Managers.Get<CompanyInfoManager>();

    public void DisplayCustomerSupportPage() => Display("support", "options_contact");

    public void DisplayMoreGamesPage() => Display("moregames", "options_moregames");

    public void DisplayCorporateInfo() => Display("corporate", "company_corporate");

    public void DisplayPrivacyPolicy() => Display("privacy", "options_privacy");

    public void DisplayTermsAndConditions() => Display("terms", "options_terms");

    /// <summary>The publisher has one game, so every id gets the same page.</summary>
    public void DisplayOneButtonCustomerSupportPage(string gameId) => Display("support", "options_contact", hasOneButton: true);

    public void DisplayOneButtonPrivacyPolicy() => Display("privacy", "options_privacy", hasOneButton: true);

    public void DisplayOneButtonTermsAndConditions() => Display("terms", "options_terms", hasOneButton: true);

    /// <summary>
    /// The one-button variants show the same page and title as the plain ones and differ in this
    /// flag alone. OpenPopup gets Setup as a callback, since it is the one that supplies the popup.
    /// </summary>
    static void Display(string page, [Names(NamesAttribute.Text)] string titleId, bool hasOneButton = false) =>
        UIWrapper.OpenPopup<UICompanyPagePopup>(popup => popup.Setup(page, titleId, hasOneButton));
}
