using System.Collections;
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

/// <summary>An amount of one product, which can fly from its picture to the header.</summary>
public sealed class RewardTile : Component
{
    public Image icon = null!;
    public LocalizedRichText quantity = null!;
    public LocalizedRichText? caption;

    /// <summary>The number of pins in the picture; 0 shows one pin without a background.</summary>
    public int pins;

    public string ProductId { get; private set; } = "";

    public uint Amount { get; private set; }

    /// <summary>Lets the goods of the visible tiles fly one after another, and waits after each.</summary>
    public static IEnumerator FlyInTurn(IEnumerable<RewardTile> tiles, float delay)
    {
        foreach (var tile in tiles.Where(tile => tile.Node.ActiveSelf))
        {
            tile.Fly();
            yield return Wait.Seconds(delay);
        }
    }

    public void Show(string productId, uint amount)
    {
        (ProductId, Amount) = (productId, amount);
        Node.SetActive(true);
        // Season points are recognised by a part of their id, so they have no single sprite name.
        var id = productId.ConvertToProduct() == Product.SeasonTrackPoints ? "season_track_points" : productId;
        var pin = DatabaseRequester.GenericSpriteRequest.TryGetSpriteByID(id, out var sprite) && sprite.Picture is EnamelPin known ? known : new EnamelPin("gift");
        icon.Sprite = pins == 0 ? pin : new GoodsPicture(pin.Icon, pins);
        quantity.Text = "+" + GrammaticalUtils.ConvertToSeparatedString(amount);
        caption?.emptyIfMissingLocalization = true;
        caption?.ShowNumber($"product_{id}", amount);
    }

    /// <summary>Does nothing for a product without a counter, such as season points.</summary>
    public void Fly() => Managers.Get<CurrencyFeedbackManager>()?.AddCurrency(Amount, ProductId, icon.Rect.World, CurrencyFeedbackType.FullAnimation);
}
