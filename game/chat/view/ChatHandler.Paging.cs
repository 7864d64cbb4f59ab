/*
 * Asks the chat manager for older lines and puts the answer into the list. A drag arms the request
 * in OnCurrentDrag and sends it on release in OnFinishDrag, while the wheel does both at once. The
 * answer comes back through OnNoMoreChatMessages or ShowPage, which builds the list the first time
 * and extends it later. RequestPage also serves the first load, and RequestNewestPage a wipe or a
 * resync.
 */
using System.Collections;
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;

namespace Gridora.Chat;

// Loading older lines.
public sealed partial class ChatHandler
{
    /// <summary>How far, in pixels, the list must be pulled down at its top.</summary>
    const float PullDistance = 20;
    const float NoMoreMessagesSeconds = 2;

    /// <summary>
    /// False during the pause after a request. Stopping that routine early leaves it false, so
    /// ChatMessagesInit sets it to true again.
    /// </summary>
    bool canDoRequest = true;
    bool scheduledRequest;
    bool thereAreMoreOldMessages = true;
    Routine? request;

    bool CanPull => listAdapter.Position == 1 && canDoRequest;

    void OnCurrentDrag(Vector2 displacement)
    {
        // Pulling down gives a negative Y: -25 arms the request, -20 does not, and moving back
        // before the release disarms it.
        scheduledRequest = CanPull && displacement.Y < -PullDistance;
        if (scheduledRequest)
            PrepareRequest();
        else
            loadingPanel.EnableLoading(false);
        listAdapter.SetScrollerElastic(Databases.GetSetting<UISettings>().isElastic);
        listAdapter.ShowBottomGradient(true);
    }

    void OnFinishDrag(Vector2 displacement)
    {
        if (scheduledRequest && CanPull && displacement.Y < 0)
            RequestPage();
        else
            loadingPanel.EnableLoading(false);
        scheduledRequest = false;
    }

    void OnWheelAtTop()
    {
        if (!CanPull)
            return;
        PrepareRequest();
        RequestPage();
    }

    void PrepareRequest()
    {
        if (!thereAreMoreOldMessages || !Chat.CanRequestMoreMessages)
        {
            ShowNoMoreMessages();
            return;
        }

        SaveCurrentMessageIDFromTop();
        loadingPanel.EnableLoading(true);
    }

    void RequestNewestPage()
    {
        thereAreMoreOldMessages = canScrollToSeparatorInOldMessages = true;
        RequestPage();
    }

    void RequestPage()
    {
        // An earlier timer left running could set canDoRequest to true in the middle of the new
        // pause.
        Stop(request);
        request = StartRoutine(Request());
    }

    IEnumerator Request()
    {
        canDoRequest = false;
        Chat.SendGetChatMessage(PlayerData.UserInfo.TeamId);
        yield return Wait.Seconds(ChatManager.RequestTimer);
        canDoRequest = true;
    }

    void OnNoMoreChatMessages()
    {
        thereAreMoreOldMessages = false;
        ShowNoMoreMessages();
        // The manager may have received the whole of a short history before this view existed.
        if (!doneInit)
            ShowPage([]);
    }

    void ShowNoMoreMessages()
    {
        loadingPanel.EnableLoading(false);
        loadingPanel.EnableText(NoMoreMessagesSeconds, "no_more_messages", isLocalized: true);
    }

    void ShowPage(IReadOnlyList<ChatData> page)
    {
        loadingPanel.EnableLoading(false);
        scheduledRequest = false;
        if (doneInit)
            AddOldMessages(page);
        else
            ListInit(autoScroll: true);
        // Once the list is built, a page that brings no separator ends the permission to jump, so
        // older pages loaded later keep the player's place.
        AddSeparator();
        if (separator is not null && canScrollToSeparatorInOldMessages)
            ScrollToSeparator();
        else if (doneInit)
            canScrollToSeparatorInOldMessages = false;
        chatAssistHandler.AddAllAssist(Chat.LocalChatMessages);
    }

    void AddOldMessages(IReadOnlyList<ChatData> page)
    {
        if (page.Count == 0)
            return;
        if (isResyncActive)
            listAdapter.AddItemsAtEnd(page);
        else
            listAdapter.AddItemsAtStart(page);
        // The view returns to a line it showed before: the lowest one after a resync, the highest
        // one after older lines were added above.
        ScrollToMessage(isResyncActive ? lastVisualizedMessageId : lastMessageBeforeReloadId, 0, 0);
    }
}
