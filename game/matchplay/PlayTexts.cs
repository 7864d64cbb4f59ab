using System.Globalization;
using Gridora.Competitions;
using Gridora.Config;
using Gridora.Core;

namespace Gridora.MatchPlay;

/// <summary>Texts that several views of a play share.</summary>
static class PlayTexts
{
    /// <summary>Such as "3rd", in the player's language.</summary>
    public static string Ordinal(int number) =>
        number.ToString(CultureInfo.CurrentCulture) + Managers.Get<LocalizationManager>()?.GetLocalizedText(UIGenericScoreboard.GetOrdinalId(number));

    /// <summary>Shows "3rd play" on a label whose placeholder is "$".</summary>
    public static void ShowNumber(LocalizedRichText label, int number)
    {
        label.SetLocalizationId("match_play_ordinal");
        label.GenericTextReplacement(Ordinal(number));
    }
}
