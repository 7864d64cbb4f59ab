/*
 * Writes the localization delegate's string for the tag into the node's text, if any.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

public sealed class LocalizedPlainTextComponent : LocalizedTextComponent
{
    protected override void SetLocalizedComponentText(string tag) => Get<Text>()?.Content = PromoManager.LocalizationDelegate.GetLocalizedString(tag);
}
