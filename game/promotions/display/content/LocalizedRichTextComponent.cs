using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Shows an offer's text in the text component of the same node, and updates it when the language changes.</summary>
public sealed class LocalizedRichTextComponent : LocalizedTextComponent
{
    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.FollowLanguage(ReloadComponent);
    }

    protected override void SetLocalizedComponentText(string tag) => Get<Text>()?.Content = Managers.Get<LocalizationManager>()?.GetLocalizedText(tag) ?? tag;
}
