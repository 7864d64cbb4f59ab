/*
 * Fills the card of a team event and, for Welcome and CaptainChanged, waits for a player's name.
 * ShowPlayer writes a provisional name, subscribes and sends the request; OnPlayerRetrieved puts
 * in the real name and unsubscribes, as do Setup and OnDestroyed.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Chat;

/// <summary>The card of a team event.</summary>
public sealed class UIChatItemEventNotification : UIBaseItem
{
    const string UnknownPlayerName = "New Player";

    public UIChatItemEventContentHandler itemContentHandler = null!;

    ChatDataEventNotification? currentData;

    public string MessageId => currentData?.MessageId ?? "";

    static GR_PlayersManager? Players => Managers.Get<GR_PlayersManager>();

    public override void Setup(IListItemData item, int index)
    {
        // Comes before the type check, so that a late answer for the earlier event cannot reach a
        // row that now has another item.
        StopWaitingForPlayer();
        if (item is not ChatDataEventNotification data)
            return;
        currentData = data;
        itemContentHandler.SetTitle(data.Header, "");
        itemContentHandler.SetImage(data.EventType, data.MessageContent, data.Logo.Bg, data.Division);
        Refresh();
        if (data.EventType is ChatNotificationEvent.Welcome or ChatNotificationEvent.CaptainChanged)
            ShowPlayer(data.MessageContent);
        else
            SetDescription(data.MessageContent);
    }

    /// <summary>Updates the time label.</summary>
    public void Refresh()
    {
        if (currentData is not null)
            itemContentHandler.timeStamp.ShowAge(currentData.TimeStamp);
    }

    protected override void OnDestroyed() => StopWaitingForPlayer();

    void ShowPlayer(string playerId)
    {
        var isOwn = playerId.Length > 0 && playerId == PlayerData.UserInfo.UserId;
        SetDescription(isOwn ? PlayerData.UserInfo.DisplayName : UnknownPlayerName);
        if (isOwn || playerId.Length == 0 || Players is not { } players)
            return;
        // Subscribed before the request, so that an answer that comes during the call is not
        // missed.
        players.OnOtherUserInfoDataRetrieved += OnPlayerRetrieved;
        players.RequestOtherPlayerInfoData(playerId);
    }

    void OnPlayerRetrieved(OtherUserInfoData player)
    {
        // The event may report players that others asked for; the wait goes on until the right id
        // comes.
        if (player.Id != currentData!.MessageContent)
            return;
        if (currentData.EventType == ChatNotificationEvent.Welcome)
            itemContentHandler.SetTitle(currentData.Header, player.DisplayName);
        SetDescription(player.DisplayName);
        StopWaitingForPlayer();
    }

    void SetDescription(string value) => itemContentHandler.SetDescription(currentData!.EventType, currentData.Description, value);

    /// <summary>
    /// Removing a handler that is not subscribed does nothing, so this can be called at any time.
    /// </summary>
    void StopWaitingForPlayer() => Players?.OnOtherUserInfoDataRetrieved -= OnPlayerRetrieved;
}
