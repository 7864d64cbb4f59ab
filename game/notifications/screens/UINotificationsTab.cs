namespace Gridora.Notifications;

/// <summary>Gifts, rewards and news. Its rows stay in place while the player collects, so new entries wait until the tab is selected again.</summary>
public sealed class UINotificationsTab : UIInboxTab
{
    public static List<NotificationBaseData> GetCurrentTabNotifications()
    {
        if (Inbox is not { } inbox)
            return [];
        var gifts = inbox.GetNotifications<NotificationGiftData>();
        var bundles = inbox.GetNotifications<NotificationFriendsReferralBundleData>();
        return
        [
            .. inbox.GetNotifications<NotificationFacebookRewardData>().Take(1),
            .. NewestFirst(gifts.Where(gift => !gift.Collected)),
            .. NewestFirst(inbox.GetNotifications<NotificationSkillProtectionData>().Where(protection => protection.IsActive)).Take(1),
            .. NewestFirst([.. gifts.Where(gift => gift.Collected), .. inbox.GetNotifications<NotificationStandardData>()]),
            .. NewestFirst(inbox.GetNotifications<NotificationFacebookReferralBonusData>()),
            .. bundles.Where(bundle => bundle.Collected),
            .. NewestFirst(bundles.Where(bundle => !bundle.Collected)),
        ];
    }

    protected override string? GetBadgeText() => Inbox is { } inbox && inbox.GetGiftsToCollect().Count + inbox.GetFacebookRewardToCollect().Count > 0 ? "!" : null;

    protected override void OnSelect()
    {
        Sections.Show(this, GetCurrentTabNotifications(), "menu_notifications_giftsempty");
        Inbox?.UpdateLastReadNotificationTimestamp();
    }

    protected override void OnEnableInternal()
    {
        base.OnEnableInternal();
        Inbox?.NotificationsReceived += OnNotificationsReceived;
    }

    protected override void OnDisableInternal()
    {
        base.OnDisableInternal();
        Inbox?.NotificationsReceived -= OnNotificationsReceived;
    }

    /// <summary>Above the first entry there is only the sign-in bonus, so nothing moves.</summary>
    protected override void OnNotificationsUpdated()
    {
        base.OnNotificationsUpdated();
        if (isSelected && Sections.listAdapter.Data is { } listed && listed.All(entry => entry is NotificationFacebookRewardData)
            && GetCurrentTabNotifications().Count > listed.Count)
            OnSelect();
    }

    static IEnumerable<NotificationBaseData> NewestFirst(IEnumerable<NotificationBaseData> entries) => entries.OrderByDescending(entry => entry.DateTime);

    /// <summary>After a reconnection the rows would show entries that the inbox no longer holds.</summary>
    void OnNotificationsReceived(IReadOnlyList<NotificationBaseData> entries)
    {
        if (isSelected)
            OnSelect();
    }
}
