using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Config;

/// <summary>Localizes the options of the drop-down on the same node each time it is enabled.</summary>
public sealed class UILocalizedDropdown : Component
{
    /// <summary>The text ids, in the order of the options. Any further options are left unchanged.</summary>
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
