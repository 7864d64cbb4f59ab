using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Shows an offer's text in the text component of the same node, and updates it when the language changes.</summary>
public sealed class LocalizedRichTextComponent : LocalizedTextComponent
{
    static LocalizationManager? Manager => Managers.Get<LocalizationManager>();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Manager?.OnLanguageDataLoaded += OnLanguageDataLoaded;
    }

    protected override void OnDisabled() => Manager?.OnLanguageDataLoaded -= OnLanguageDataLoaded;

    protected override void SetLocalizedComponentText(string tag) => Get<Text>()?.Content = Manager?.GetLocalizedText(tag) ?? tag;

    void OnLanguageDataLoaded(string id) => ReloadComponent();
}
