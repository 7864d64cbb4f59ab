/*
 * Tags each SettingsData row with its purpose, since many rows share that one class.
 */
namespace Gridora.Ui;

/// <summary>The rows of the settings.</summary>
public enum SettingsType
{
    None,
    Facebook,
    Apple,
    Google,
    UserInfo,
    MoreGames,
    TermsOfService,
    Credits,
    Language,
    Music,
    Sounds,
    Privacy,
    Contacts,
    Version,
    DeleteAccount,
    Logout,
}
