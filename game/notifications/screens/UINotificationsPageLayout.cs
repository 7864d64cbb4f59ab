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
        AddBadge(sections.Tab<UINotificationsTab>("menu_notifications_gifts", "gift"));
        AddBadge(sections.Tab<UIInvitesTab>("menu_notifications_invites", "team"));
        sections.listAdapter = InboxRows.Register(body.Fill(name: "List").List(22, new Margins(32, 20, 32, 56)));
        sections.empty = body.Middle(900, 300, name: "Empty");
        sections.emptyIcon = sections.empty.Icon("gift", Palette.QuietText, 360, 0, 180);
        sections.tfEmptyScroller = sections.empty.Label("", Styles.Line.Sized(38).Centred(), 0, 216, 900, colour: Palette.QuietText);
    }

    static void AddBadge(UIInboxTab tab) => tab.newNotificationText = tab.Node.Badge(460, -26);
}
