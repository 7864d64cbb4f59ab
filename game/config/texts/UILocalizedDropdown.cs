using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Writes the options of the drop-down on the same node in the player's language, each time it appears.</summary>
public sealed class UILocalizedDropdown : Component
{
    /// <summary>The ids of the texts, in the order of the options. Options beyond them stay as they are.</summary>
    [Names(NamesAttribute.Text)]
    public string[] localizationIds = [];

    protected override void OnEnabled()
    {
        if (Get<DropDown>() is { } list && Managers.Get<LocalizationManager>() is { } texts)
            list.Options =
            [
                .. localizationIds.Take(list.Options.Length).Select(texts.GetLocalizedText),
                .. list.Options.Skip(localizationIds.Length),
            ];
    }
}
