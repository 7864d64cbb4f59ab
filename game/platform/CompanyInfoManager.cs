using Gridora.Ui;

namespace Gridora.Platform;

/// <summary>Replaces the publisher's web pages with popups, which explain that the game runs entirely on the player's machine.</summary>
public static class CompanyInfoManager
{
    public static void DisplayMoreGamesPage() => Show("company_moregames");

    public static void DisplayCustomerSupportPage() => Show("company_support");

    public static void DisplayTermsAndConditions() => Show("company_terms");

    public static void DisplayPrivacyPolicy() => Show("company_privacy");

    static void Show(string textId)
    {
        UIWrapper.OpenPopup<UIGenericFeedbackPopup>(popup => popup.Setup(textId));
    }
}
