/*
 * Switches the game's language through the localization manager, if there is one.
 */
using Gridora.Config;
using Gridora.Core;

namespace Gridora.DevTools;

public sealed class GR_LocalizationCheats : BaseCheat
{
    /// <summary>
    /// The lower-cased names are the codes passed on, so EN becomes "en".
    /// </summary>
    public enum Countries { EN, DE, IT, RU, FR, ES, PT, TR }

    public void RequestLanguageChange(Countries country) => Managers.Get<LocalizationManager>()?.ChangeLanguage(country.ToString().ToLowerInvariant());
}
