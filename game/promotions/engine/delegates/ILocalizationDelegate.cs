/*
 * Supplies the texts of the promotions. DefaultTimerDelegate builds countdowns from the time
 * methods, passing a number that is already formatted, such as 05, to which the implementation
 * adds the unit.
 */
namespace Gridora.Promotions;

public interface ILocalizationDelegate
{
    string GetLocalizedString(string tag);

    /// <summary>Fills in the text's numbered placeholders.</summary>
    string ReplaceString(string text, string[] replacements);

    string ReplaceTimeStringWeeksComponent(string number);

    string ReplaceTimeStringDaysComponent(string number);

    string ReplaceTimeStringHoursComponent(string number);

    string ReplaceTimeStringMinutesComponent(string number);

    string ReplaceTimeStringSecondsComponent(string number);
}
