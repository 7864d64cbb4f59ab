/*
 * Builds the inbox page and hands its nodes to the tab sections, which use them at run time. The
 * list, the loading panel and the empty note share one body below the tabs, so both tabs fill the
 * same area.
 */
using Gridora.Engine;
using Gridora.Home;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Notifications;

sealed class UINotificationsPageLayout : ScreenLayout<UINotificationsPage>
{
    const float ListTop = 296;

    protected override void Build(Node root, UINotificationsPage page)
    {
        var column = root.Column();
        var body = column.Fill(0, ListTop, 0, UIFooterLayout.Height, "Body");
        var sections = page.tabHandler = column.Tabs<UINotificationsTabSections>(32, 180, InboxRows.Width);
        // Gifts are added first, which makes them tab 0, the one that the page selects when shown.
        AddBadge(sections.Tab<UINotificationsTab>("menu_notifications_gifts", "gift"));
        AddBadge(sections.Tab<UIInvitesTab>("menu_notifications_invites", "team"));
        sections.listAdapter = InboxRows.Register(body.Fill(name: "List").List(22, new Margins(32, 20, 32, 56)));
        // This group is what EnableScroller fades.
        sections.scrollerCanvasGroup = sections.listAdapter.Node.Add<Group>();
        sections.loadingPanel = body.Loading();
        var note = body.EmptyNote("gift");
        (sections.empty, sections.emptyIcon, sections.tfEmptyScroller) = (note.Node, note.icon, note.text);
    }

    static void AddBadge(UIInboxTab tab) => tab.newNotificationText = tab.Node.Badge(460, -26);
}
