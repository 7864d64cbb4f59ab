using Gridora.Config;
using Gridora.Engine;

namespace Gridora.Promotions;

/// <summary>Shows a product's text in the text on its node, and updates it when the language changes.</summary>
public sealed class ProductRichTextComponent : ProductTextComponent
{
    /// <summary>Hidden while the text is empty, such as the tag around a discount.</summary>
    public Node? frame;

    protected override void OnEnabled()
    {
        base.OnEnabled();
        this.FollowLanguage(ReloadComponent);
    }

    protected override void SetComponentText(string text)
    {
        Get<Text>()?.Content = text;
        frame?.GetOrAdd<Group>().Alpha = text.Length > 0 ? 1 : 0;
    }
}
