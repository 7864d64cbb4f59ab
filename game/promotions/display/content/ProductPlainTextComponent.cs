/*
 * Writes the finished product text into the node's text, if any.
 */
using Gridora.Engine;

namespace Gridora.Promotions;

public sealed class ProductPlainTextComponent : ProductTextComponent
{
    protected override void SetComponentText(string text) => Get<Text>()?.Content = text;
}
