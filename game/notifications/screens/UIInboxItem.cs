using System.Collections;
using Gridora.Connection;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>What the rows of the inbox have in common.</summary>
public abstract class UIInboxItem : UIBaseItem
{
    protected static GR_NotificationsManager? Inbox => Managers.Get<GR_NotificationsManager>();

    protected static GR_NavigationManager? Navigation => Managers.Get<GR_NavigationManager>();

    /// <summary>A request sent without a connection is lost, so a claim or an answer then does nothing.</summary>
    protected static bool IsConnected => Network.Tcp is { IsConnected: true };

    /// <summary>Shows the entry's age or the time that is left. Repeated while the row is visible.</summary>
    protected abstract void ShowTimes();

    protected override void OnEnabled() => StartRoutine(UpdateTimes());

    protected static string GetDeltaByQuantity(long amount) =>
        (amount > 0 ? "+" : amount < 0 ? "-" : "") + GrammaticalUtils.ConvertToSeparatedString((uint)Math.Abs(amount));

    protected static void ShowProduct(Image image, string productId)
    {
        image.Enabled = DatabaseRequester.SlotSpriteRequest.TryRequestSpriteByProductId(productId, false, out var sprite);
        image.Sprite = sprite;
    }

    protected static void ShowSender(UIPlayerPic picture, string playerId)
    {
        picture.Setup(new ProfilePicData(playerId));
        picture.Get<UIOnlineDot>()?.Setup(playerId);
        if (playerId.Length > 0)
            Managers.Get<UserOnlineManager>()?.RequestOnlineStatus([playerId]);
    }

    protected static void FlyToHeader(string productId, uint amount, Image from) =>
        Managers.Get<CurrencyFeedbackManager>()?.AddCurrency(amount, productId, from.Rect.World, CurrencyFeedbackType.FullAnimation);

    protected static void OpenProfile(string playerId)
    {
        if (playerId.Length > 0)
            UIWrapper.OpenProfile(playerId);
    }

    IEnumerator UpdateTimes()
    {
        while (true)
        {
            yield return Wait.Seconds(Databases.GetSetting<GenericSettings>().TimestampUpdateTime);
            ShowTimes();
        }
    }
}
