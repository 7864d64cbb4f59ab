using Gridora.Config;

namespace Gridora.Shop;

/// <summary>Settings of the shop and of free rewards.</summary>
public sealed class ShopGenericsReader() : KeyValueReader("shopGeneralConfig")
{
    public static ShopGenericsReader Get => ConfigurationManager.Handler<ShopGenericsReader>();
}
