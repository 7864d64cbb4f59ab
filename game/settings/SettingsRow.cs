using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>A row of the settings in the list. The player's row and the last line look another way, so they have classes of their own.</summary>
public class SettingsRow(SettingsData data, int number) : ListItemData
{
    public SettingsData Data { get; } = data;

    /// <summary>The number among the rows, without the headings.</summary>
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
