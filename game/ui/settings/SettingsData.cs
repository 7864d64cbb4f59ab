using Gridora.Core;

namespace Gridora.Ui;

/// <summary>A row of the settings: what it says, and what its button says.</summary>
public class SettingsData(
    SettingsType type, [Names(NamesAttribute.Text)] string description, [Names(NamesAttribute.Text)] string buttonDescription) : ListItemData
{
    public SettingsType Type { get; } = type;

    public string Description { get; } = description;

    public string ButtonDescription { get; } = buttonDescription;

    /// <summary>The number among the rows, without the headings.</summary>
    public int Number { get; internal set; }
}

/// <summary>An account that vouches for the player.</summary>
public sealed class SettingsAccountData(
    SettingsType type, [Names(NamesAttribute.Text)] string description, [Names(NamesAttribute.Text)] string buttonDescription, bool isLoggedIn)
    : SettingsData(type, description, buttonDescription)
{
    public bool IsLoggedIn { get; } = isLoggedIn;
}

/// <summary>The player's own row.</summary>
public sealed class SettingsPlayerData() : SettingsData(SettingsType.UserInfo, "options_userid", "menu_edit");

/// <summary>Which game this is, for those who ask for help.</summary>
public sealed class SettingsVersionData() : SettingsData(SettingsType.Version, "options_version", "menu_view");
