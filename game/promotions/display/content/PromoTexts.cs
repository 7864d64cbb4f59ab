namespace Gridora.Promotions;

/// <summary>Text templates with one placeholder, as timers and product texts use them.</summary>
public static class PromoTexts
{
    public static string GetTemplate(string text, bool localize) =>
        localize && text.Length > 0 ? PromoManager.LocalizationDelegate.GetLocalizedString(text) : text;

    /// <summary>Returns the value alone if either is empty.</summary>
    public static string Fill(string template, string value) =>
        template.Length == 0 || value.Length == 0 ? value : PromoManager.LocalizationDelegate.ReplaceString(template, [value]);
}
