/*
 * Fills the toast for a gift with its sender, the product's picture, the amount and a description,
 * in one call to Setup that UIToastItemInGamePopup makes once the toast has entered.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;

namespace Gridora.MatchPlay;

/// <summary>The toast's layout for a received gift.</summary>
public sealed class UITutorialSlotGiftNotification : Component
{
    public UIPlayerPic playerImage = null!;
    public UIPlayerName playerName = null!;
    public Image product = null!;
    public LocalizedRichText amount = null!;
    public LocalizedRichText description = null!;
    public float standardWaitTime = 3;

    public void Setup(string senderId, string senderName, string productId, uint quantity)
    {
        playerImage.Setup(new ProfilePicData(senderId));
        playerName.Setup(new PlayerNameData(senderId, senderName));
        // If no sprite is found the picture is hidden, while the amount and the description are
        // still shown.
        product.Node.SetActive(DatabaseRequester.SlotSpriteRequest.TryRequestSpriteByProductId(productId, false, out var sprite));
        product.Sprite = sprite;
        amount.Text = $"+{quantity}";
        description.GenericTextReplacement(Managers.Get<LocalizationManager>()?.GetNumberedText("product_" + productId, quantity) ?? "");
    }
}
