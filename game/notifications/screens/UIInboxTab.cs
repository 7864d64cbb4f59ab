/*
 * Refreshes a tab's badge on each tab switch and, while the tab is enabled, on each change of the
 * inbox. Subclasses only supply the text.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Ui;

namespace Gridora.Notifications;

/// <summary>A tab of the inbox, with a badge that follows the entries.</summary>
public abstract class UIInboxTab : UITab
{
    public LocalizedRichText newNotificationText = null!;

    protected static GR_NotificationsManager? Inbox => Managers.Get<GR_NotificationsManager>();

    /// <summary>
    /// Throws if the tab sits under another kind of handler.
    /// </summary>
    protected UINotificationsTabSections Sections => (UINotificationsTabSections)tabHandler!;

    /// <summary>Null hides the badge.</summary>
    protected abstract string? GetBadgeText();

    protected override void OnEnableInternal() => Inbox?.OnNotificationsUpdated += OnNotificationsUpdated;

    protected override void OnDisableInternal() => Inbox?.OnNotificationsUpdated -= OnNotificationsUpdated;

    protected override void OnTabSwitch() => RefreshBadge();

    /// <summary>
    /// An override must call this base method, or the badge no longer follows the entries.
    /// </summary>
    protected virtual void OnNotificationsUpdated() => RefreshBadge();

    void RefreshBadge()
    {
        var text = GetBadgeText();
        newNotificationText.Text = text ?? "";
        newNotificationText.Node.Parent!.SetActive(text is not null);
    }
}
