using System.Numerics;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;

namespace Gridora.Shop;

/// <summary>One kind of goods in the <see cref="UIAcquisitionPopup"/>.</summary>
public sealed class UIAcquisitionItem : Component
{
    public string productId = "";
    public Node icon = null!;
    public LocalizedRichText amount = null!;

    /// <summary>The total that the purchase granted.</summary>
    public uint Amount { get; private set; }

    public Vector3 GetIconPosition() => icon.Rect.World;

    /// <summary>Hides the item for an amount of 0.</summary>
    public void Setup(uint total)
    {
        Amount = total;
        amount.Text = "+" + GrammaticalUtils.ConvertToSeparatedString((decimal)total);
        Node.SetActive(total > 0);
    }
}
