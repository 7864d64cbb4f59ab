/*
 * Turns one row of the tips sheet into typed values, with defaults in place of zero limits and
 * unknown names.
 */
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Chat;

/// <summary>A configured tip.</summary>
public sealed class TipData
{
    /// <summary>
    /// NotValid must stay first, because Parse returns the value 0 for a cell that it cannot match.
    /// </summary>
    public enum TriggerType { NotValid, FirstSessionOfTheDay, AnySessionStart, PlayerLevelUp, TrainingHasBeenSetup }

    public enum AdditionalCondition { None, TrainingAvailable, SlotMultiplierActive }

    const int DefaultMinutes = 2880;

    public TipData(IEntryParser row)
    {
        // A 0 in the sheet selects the default: max_level 0 becomes int.MaxValue, so no level is
        // too high, and duration 0 becomes 2880 minutes, which is two days.
        int Number(string column, int ifZero) => row.GetInt(column) is not 0 and var number ? number : ifZero;

        Id = row.GetInt("id");
        IsFakeNotification = row.GetBool("fake_notif");
        MinLevel = Number("min_level", 1);
        MaxLevel = Number("max_level", int.MaxValue);
        MinutesOfDuration = Number("duration", DefaultMinutes);
        CustomCondition = Parse<AdditionalCondition>(row.GetString("custom_condition"));
        Trigger = Parse<TriggerType>(row.GetString("trigger"));
        Header = row.GetString("head_text");
        Text = row.GetString("body_text");
        CustomSpriteName = row.GetString("custom_icon");
    }

    public int Id { get; set; }

    /// <summary>Such a tip reports an event, so it may appear while a regular tip is active.</summary>
    public bool IsFakeNotification { get; set; }

    public int MinLevel { get; set; }

    public int MaxLevel { get; set; }

    public int MinutesOfDuration { get; set; }

    public AdditionalCondition CustomCondition { get; set; }

    public TriggerType Trigger { get; set; }

    [Names(NamesAttribute.Text)]
    public string Header { get; set; }

    [Names(NamesAttribute.Text)]
    public string Text { get; set; }

    public string CustomSpriteName { get; set; }

    /// <summary>
    /// Ignores white space and case, so "player level up" gives PlayerLevelUp. TryParse also
    /// accepts a number that no member has, such as 9, and IsDefined turns that into the default.
    /// </summary>
    static T Parse<T>(string cell) where T : struct, Enum =>
        Enum.TryParse(GrammaticalUtils.RemoveAllWhiteSpaces(cell), ignoreCase: true, out T value) && Enum.IsDefined(value) ? value : default;
}
