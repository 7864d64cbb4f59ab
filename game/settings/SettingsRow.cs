using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>A list item of the settings. The player and version rows have subclasses because they use different templates.</summary>
public class SettingsRow(SettingsData data, int number) : ListItemData
{
    public SettingsData Data { get; } = data;

    /// <summary>The row's index, not counting headings.</summary>
    public int Number { get; } = number;

    public static SettingsRow Of(SettingsData data, int number) => data.Type switch
    {
        SettingsType.UserInfo => new SettingsPlayerRow(data, number),
        SettingsType.Version => new SettingsVersionRow(data, number),
        _ => new SettingsRow(data, number),
    };
}

public sealed class SettingsPlayerRow(SettingsData data, int number) : SettingsRow(data, number);

public sealed class SettingsVersionRow(SettingsData data, int number) : SettingsRow(data, number);
