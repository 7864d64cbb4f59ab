using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Shows a text of an offer on the text of the same node, and follows when the language changes.</summary>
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
