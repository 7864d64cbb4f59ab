using Gridora.Ui;

namespace Gridora.Chat;

// Keeping the player's place, and the separator above the unread lines.
public sealed partial class ChatHandler
{
    const float AutoScrollTime = 0.2f;
    const float SeparatorOffset = 0.1f;

    ExtraItemData? separator;
    bool canScrollToSeparatorInOldMessages;

    /// <summary>The lowest visible line, as of the last change to the list.</summary>
    string lastVisualizedMessageId = "";

    /// <summary>The highest visible line when older lines were requested.</summary>
    string lastMessageBeforeReloadId = "";

    (float Position, int RowCount)? savedScroll;

    /// <summary>Called by the page when it has been hidden.</summary>
    public void RemoveSeparator()
    {
        if (separator is not null)
            listAdapter.Data!.RemoveAt(IndexOf(row => row == separator));
        separator = null;
    }

    public void SaveLastScrollPosition() => savedScroll = (listAdapter.IsBuilt ? listAdapter.Position : 1, Rows.Count);

    /// <summary>Restores the saved position, with the same number of rows above the view.</summary>
    public void SetLastScrollPosition() => listAdapter.Position =
        savedScroll is var (position, count) && Rows.Count > 0 ? Math.Clamp(1 - (1 - position) * count / Rows.Count, 0, 1) : 0;

    public void ResetScrollerSavedData() => savedScroll = (1, 0);

    /// <summary>Inserts the separator after the last line read, if that is a teammate's text and newer lines exist.</summary>
    void AddSeparator()
    {
        if (separator is not null || !Chat.TryGetLastReadMessageTimestamp(out var read)
            || !Chat.TryGetMostRecentMessageTimestamp(out var newest) || newest <= read)
            return;
        var index = IndexOf(row => row is ChatData line && line.TimeStamp == read);
        if (index >= 0 && Rows[index] is ChatDataReceivedStandard or ChatDataReceivedCaptain)
            listAdapter.AddItemAt(index + 1, separator = new("chat_newmessage", true, default));
    }

    void ScrollToSeparator()
    {
        // A rebuild has just started scrolling to the last row, so that scroll is replaced.
        listAdapter.SmoothScrollTo(IndexOf(row => row == separator), AutoScrollTime, SeparatorOffset, SeparatorOffset, replace: true);
        canScrollToSeparatorInOldMessages = false;
    }

    void ScrollToLastRow(bool smooth)
    {
        if (smooth)
            listAdapter.SmoothScrollTo(Rows.Count - 1, AutoScrollTime);
        else
            JumpTo(Rows.Count - 1, 0, 0);
    }

    /// <summary>Scrolls to the last row if there is no such line.</summary>
    void ScrollToMessage(string id, float offset, float pivot)
    {
        var index = id.Length == 0 ? -1 : IndexOf(row => row is ChatData line && line.MessageId == id);
        JumpTo(index < 0 ? Rows.Count - 1 : index, offset, pivot);
    }

    void JumpTo(int index, float offset, float pivot)
    {
        listAdapter.ScrollTo(index, offset, pivot);
        listAdapter.ShowBottomGradient(index < Rows.Count - 1);
    }

    void SaveCurrentMessageIDFromBottom() => lastVisualizedMessageId = VisibleLines().LastOrDefault()?.MessageId ?? lastVisualizedMessageId;

    void SaveCurrentMessageIDFromTop() =>
        lastMessageBeforeReloadId = VisibleLines().FirstOrDefault(line => line.MessageId.Length > 0)?.MessageId ?? lastMessageBeforeReloadId;

    IEnumerable<ChatData> VisibleLines() =>
        listAdapter.VisibleRows.Select(row => Rows[row.ItemIndex]).OfType<ChatData>().Where(line => line is not ChatDataReceivedTip);

    void UpdateJumpButton() => scrollToNewMessage.Node.SetActive(Rows.Count > 0 && !listAdapter.IsLastRowVisible);

    void CheckElasticity()
    {
        if (listAdapter.ContentSize < listAdapter.ViewportSize && !listAdapter.IsDragging)
            listAdapter.SetScrollerElastic(false);
    }
}
