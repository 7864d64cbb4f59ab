using System.Numerics;
using Gridora.Engine;
using Gridora.Rewards;

namespace Gridora.Shop;

/// <summary>One kind of goods in the <see cref="UIAcquisitionPopup"/>.</summary>
public sealed class UIAcquisitionItem : Component
{
    public string productId = "";
    public RewardTile tile = null!;

    /// <summary>The total that the purchase granted.</summary>
    public uint Amount => tile.Amount;

    public Vector3 GetIconPosition() => tile.icon.Rect.World;

    /// <summary>Hides the item for an amount of 0.</summary>
    public void Setup(uint total)
    {
        tile.Show(productId, total);
        Node.SetActive(total > 0);
    }
}
