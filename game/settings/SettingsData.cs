using Gridora.Core;

namespace Gridora.Settings;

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

/// <summary>A row of the settings popup, with its text ids.</summary>
public sealed class SettingsData(
    SettingsType type, [Names(NamesAttribute.Text)] string description, [Names(NamesAttribute.Text)] string buttonDescription) : BaseData
{
    public SettingsType Type => type;

    public string Description => description;

    public string ButtonDescription => buttonDescription;

    /// <summary>Whether the player is already signed in with this provider.</summary>
    public bool IsLoggedIn { get; init; }

    public bool IsLoginButton => type is SettingsType.Logout or SettingsType.Facebook or SettingsType.Apple or SettingsType.Google;

    /// <summary>The text id of the row's section heading.</summary>
    [Names(NamesAttribute.Text)]
    public string Header => type switch
    {
        _ when IsLoginButton => "header_account",
        SettingsType.UserInfo => "header_playerdetails",
        _ => "header_gameoptions",
    };
}
