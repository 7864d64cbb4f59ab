/*
 * Decides which rows the settings popup shows and in which order, and formats the user id and
 * version texts. Rows hold text ids, not finished texts. An id longer than ten characters is cut
 * at the last hyphen within its first ten, so "abcd-efgh-ijkl" becomes "abcd-efgh ...". Without a
 * hyphen there, it stays whole.
 */
using System.Globalization;
using Gridora.Config;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Settings;

/// <summary>What the settings popup lists, from top to bottom.</summary>
public static class SettingsRows
{
    /// <summary>A user id is shortened to at most this many characters, at a hyphen.</summary>
    const int ShortIdLength = 10;

    /// <summary>
    /// The order of the Add calls is the order on screen. Only the logout, sounds and credits rows
    /// depend on conditions.
    /// </summary>
    public static List<SettingsData> Build(Predicate<IdSource> isSignedIn, bool hasSounds)
    {
        var credits = ConfigurationManager.Handler<CreditsReader>();
        var rows = new List<SettingsData>();
        if (isSignedIn(IdSource.Facebook) || isSignedIn(IdSource.Google) || isSignedIn(IdSource.Apple))
            rows.Add(new(SettingsType.Logout, "options_logout", "options_logout"));
        rows.Add(Login(SettingsType.Facebook, "options_loginfacebook", isSignedIn(IdSource.Facebook)));
        rows.Add(Login(SettingsType.Google, "options_logingoogle", isSignedIn(IdSource.Google)));
        rows.Add(new(SettingsType.UserInfo, "options_userid", "menu_edit"));
        rows.Add(new(SettingsType.Language, "options_language", "menu_change"));
        if (hasSounds)
            rows.Add(new(SettingsType.Sounds, "options_sounds", "menu_change"));
        rows.Add(new(SettingsType.MoreGames, "options_moregames", "menu_view"));
        rows.Add(new(SettingsType.Contacts, "options_contact", "menu_view"));
        rows.Add(new(SettingsType.TermsOfService, "options_terms", "menu_view"));
        rows.Add(new(SettingsType.Privacy, "options_privacy", "menu_view"));
        // The pattern also fails for a null reader or null credits, so the popup is not offered
        // without main credits.
        if (credits is { IsEnabled: true, GetMainCredits.Length: > 0 })
            rows.Add(new(SettingsType.Credits, "options_credits", "menu_view"));
        rows.Add(new(SettingsType.DeleteAccount, "options_delete", "menu_delete"));
        rows.Add(new(SettingsType.Version, "options_version", "menu_view"));
        return rows;
    }

    /// <summary>Shortens a user id to a prefix that is still enough to tell players apart.</summary>
    public static string ShortenUserId(string id) =>
        id.Length > ShortIdLength && id.LastIndexOf('-', ShortIdLength - 1) is > 0 and var end ? id[..end] + " ..." : id;

    /// <summary>The version details that customer support needs.</summary>
    public static string GetVersionText()
    {
        // Without a current server the text shows the Custom id and "-" as environment.
        var server = ServerData.Current;
        string[] parts =
        [
            Device.VersionName, Device.VersionNumber.ToString(CultureInfo.InvariantCulture), (server?.Id ?? ServerData.ID.Custom).ToString(), server?.Env ?? "-",
            Device.Processor,
        ];
        var configuration = Managers.Get<ConfigurationManager>()?.GetLocalVersion();
        // Empty parts are dropped, so no separator is left without a value.
        return $"{string.Join(" - ", parts.Where(part => part.Length > 0))} (CFG:{configuration})";
    }

    /// <summary>
    /// The row stays in the list after signing in. UISettingsItem then shows a label instead of the
    /// button.
    /// </summary>
    static SettingsData Login(SettingsType type, [Names(NamesAttribute.Text)] string text, bool isLoggedIn) =>
        new(type, text, isLoggedIn ? "options_loggedin" : text) { IsLoggedIn = isLoggedIn };
}
