using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Settings;

/// <summary>Lists the languages. It stays open after a selection, so that the player sees the change.</summary>
public sealed class UILanguagePopup : UIPopup
{
    public GenericListAdapter list = null!;

    protected override void OnShowStart()
    {
        var offered = Managers.Get<LocalizationManager>()?.GetAvailableLanguageData() ?? [];
        list.Initialize(
        [
            new LanguageData("language_system", LocalizationManager.SystemLanguageTag, ""),
            .. offered.Select(language => new LanguageData(language.LanguageName, language.ID, language.LanguageIcon)),
        ]);
    }
}
