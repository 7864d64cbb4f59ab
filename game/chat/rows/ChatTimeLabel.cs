using System.Globalization;
using Gridora.Config;
using Gridora.Core;

namespace Gridora.Chat;

static class ChatTimeLabel
{
    /// <summary>Shows the time since a line was written, such as "5 min ago".</summary>
    public static void ShowAge(this LocalizedRichText label, DateTime time)
    {
        var number = DateTimeUtils.GetTimeStampWithBestApproximation(time, out var textId);
        label.SetLocalizationId(textId);
        label.GenericTextReplacement(number.ToString(CultureInfo.InvariantCulture));
    }
}
