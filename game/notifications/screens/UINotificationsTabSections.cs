/*
 * Holds the list that the inbox tabs share, with its loading panel and empty note. A selected tab
 * passes its entries to Show, which replaces those of the tab before.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>The inbox's tabs and the list that they share.</summary>
public sealed class UINotificationsTabSections : UITabSections
{
    public GenericListAdapter listAdapter = null!;
    public Group scrollerCanvasGroup = null!;
    public UILoadingPanel loadingPanel = null!;
    public Node empty = null!;
    public Image emptyIcon = null!;
    public LocalizedRichText tfEmptyScroller = null!;

    /// <summary>
    /// Changes only the opacity; the list's node stays active.
    /// </summary>
    public void EnableScroller(bool enable) => scrollerCanvasGroup.Alpha = enable ? 1 : 0;

    public void EnableLoadingPanel(bool enable) => loadingPanel.EnableLoading(enable);

    public void Show(UITab tab, IReadOnlyList<NotificationBaseData> entries, [Names(NamesAttribute.Text)] string emptyTextId)
    {
        listAdapter.Initialize(entries);
        empty.SetActive(entries.Count == 0);
        // The tab must have an icon, even when there are entries and the note stays hidden.
        emptyIcon.Sprite = tab.icon!.Sprite;
        tfEmptyScroller.SetLocalizationId(emptyTextId);
    }
}
