/*
 * Lays out the rows of the inbox and ties each kind of entry data to a row template. A builder
 * creates the nodes and stores them in the public fields of the row's item component, which later
 * fills them from an entry. Builders therefore set just what is the same for all entries of a
 * template, and leave texts and pictures that vary empty. Register connects the templates to a
 * list.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;
using SkiaSharp;

namespace Gridora.Notifications;

/// <summary>The row templates of the inbox.</summary>
static class InboxRows
{
    /// <summary>
    /// The right-hand parts mostly end at 988, which leaves a margin of 28: the goods start at 540
    /// and are 448 wide, the claim button starts at 752 and is 236 wide.
    /// </summary>
    public const float Width = 1016;

    const float LineHeight = 160;
    const float RewardHeight = 214;
    const float CardHeight = 276;
    /// <summary>
    /// Leaves a gap of 28 after the avatar, which starts at 26 and is 112 wide.
    /// </summary>
    const float TextLeft = 166;

    static readonly Template sender = ListParts.Row<UINotificationItem>("Entry", LineHeight, Sender);
    static readonly Template reward = ListParts.Row<UINotificationRewardItem>("Reward", RewardHeight, Reward);
    /// <summary>
    /// Holds both looks of an invites row on top of each other. UIInvitesItem.Setup activates one
    /// of them and takes the row's height from it, 276 for the card or 160 for the line.
    /// </summary>
    static readonly Template invite = ListParts.Row<UIInvitesItem>("Invite", CardHeight, (row, item) =>
    {
        Card(item.inviteContainer = row.Across(0, CardHeight, "Card"), item);
        Request(item.requestContainer = row.Across(0, LineHeight, "Request"), item);
    });

    /// <summary>
    /// Several data types may share a template, whose item component must then cope with each of
    /// them. Invites and join requests share one because an accepted request is shown as a card
    /// too.
    /// </summary>
    public static GenericListAdapter Register(GenericListAdapter list) => list
        .Rows<NotificationGiftData>(sender)
        .Rows<NotificationStandardData>(sender)
        .Rows<NotificationFacebookReferralBonusData>(sender)
        .Rows<NotificationSkillProtectionData>(ListParts.Row<UIProtectionItem>("Protection", LineHeight, Protection))
        .Rows<NotificationFacebookRewardData>(reward)
        .Rows<NotificationFriendsReferralBundleData>(reward)
        .Rows<NotificationInviteData>(invite)
        .Rows<NotificationJoinRequestData>(invite);

    static void Sender(Node row, UINotificationItem item)
    {
        item.tutorial = row.Add<UITutorial>();
        row.Fill(name: "Ground").Show(Plate.Slab);
        item.playerPic = Avatar(row, 26, 24, 112);
        item.playerPicButton = item.playerPic.Node.Clickable();
        item.playerName = row.PlayerName(Styles.Heading.Sized(48), TextLeft, 14, 370);
        // Gives the name a tap area 96 high, taller than its text. It ends at 536, just before the
        // goods at 540.
        item.playerNameButton = row.At(TextLeft, 0, 370, 96, "Profile").Clickable(shrinks: false);
        (item.mainDescription, item.secondaryDescription) = Descriptions(row, UINotificationItem.DescriptionWidth);
        item.mainDescription.Node.GrowRight();
        var right = row.Flow(540, 0, 448, LineHeight, 20, "Right");
        right.Get<HorizontalGroup>()!.Alignment = new(1, 0.5f);
        var goods = right.Flow(0, 0, 200, LineHeight, 10, "Goods");
        item.goods = goods.Add<Group>();
        item.product = goods.Picture(null, 0, 0, 92, "Product").InFlow(92, 92);
        item.quantity = goods.FlowText("", Styles.Heading.Sized(60));
        item.collectButton = right.Button(ButtonKind.Ok, "collect_label", 0, 0, 212, 84).InFlow(212, 84).CoversRow(row);
        item.collectedMark = CheckDisc(right, 0, 0).InFlow(84, 84).Node;
    }

    static void Protection(Node row, UIProtectionItem item)
    {
        row.Fill(name: "Ground").Show(Plate.Slab);
        row.Picture(new EnamelPin("defence"), 20, 18, 124, "Shield");
        row.Label("skill_protection", Styles.Heading.Sized(48), TextLeft, 14, 440);
        (item.mainDescription, item.secondaryDescription) = Descriptions(row, 440);
        // Fixed in the template, as the wording is the same for each protection entry.
        item.mainDescription.localizationId = "label_active_for";
        var right = row.Flow(616, 0, 370, LineHeight, 14, "Time left");
        right.Get<HorizontalGroup>()!.Alignment = new(1, 0.5f);
        right.FlowIcon("clock", Palette.Yellow.Light, 40);
        item.skillProtectionProductText = right.FlowText("", Styles.Heading.Sized(46) with { UpperCase = false }, Palette.Yellow.Light);
    }

    static void Reward(Node row, UINotificationRewardItem item)
    {
        item.ground = row.Fill(name: "Ground").Show(null);
        // The game and friends icons take the same square, 150 wide at 24, 32, so they would cover
        // each other if both were active.
        item.gameIconGo = row.Plate(new Plate(Palette.Slab, 28), 24, 32, 150, 150, "Game");
        item.gameIconGo.Picture(new Ball(-30), 17, 38, 116, 73);
        item.friendsIconGo = row.Plate(new Plate(new Ramp(Palette.Rgb(0x12866A), Palette.Rgb(0x0A5544)), 28), 24, 32, 150, 150, "Friends");
        item.friendsIconGo.Picture(new EnamelPin("friends"), 13, 13, 124);
        item.notificationTitle = row.Label("", Styles.Heading.Sized(54), 200, 22, 530, colour: Palette.Ink).Taking("$");
        item.mainDescription = row.Label("", Styles.Line.Sized(34), 200, 84, 530, colour: Palette.SecondInk);
        item.secondaryDescription = row.Label("", Styles.Small.Sized(28).AtRight(), 752, 14, 236, colour: Palette.SecondInk).Taking("$");
        var line = row.Flow(196, 126, 550, 76, 22, "Goods");
        // The slots exist in each row, and the three lists run in parallel: index i in glows,
        // products and quantities is the same slot.
        for (var i = 0; i < 3; i++)
        {
            var goods = line.Flow(0, 0, 170, 76, 8, "Good");
            var glow = goods.Picture(new Glow(SKColors.White.Fade(0.5f)), -14, -12, 100, "Glow");
            // Outside the layout, the glow takes no place in the line and keeps its own position
            // behind the product. It starts at -14 and is 100 wide, so its centre is at 36, the
            // middle of the 72 wide product.
            glow.Node.Add<LayoutElement>().IgnoreLayout = true;
            item.glows.Add(glow);
            item.products.Add(goods.Picture(null, 0, 0, 72, "Product").InFlow(72, 72));
            item.quantities.Add(goods.FlowText("", Styles.Heading, Palette.Ink));
        }

        item.rewardButton = row.Button(ButtonKind.Ok, "inbox_claim", 752, 54, 236, 100).CoversRow(row);
        // Lies exactly on the claim button, so a row can offer one or the other.
        item.facebookLoginButton = row.Button(ButtonKind.Ok, "inbox_sign_in", 752, 54, 236, 100).CoversRow(row);
        item.collectedMark = CheckDisc(row, 904, 65).Node;
    }

    static void Card(Node card, UIInvitesItem item)
    {
        var ground = card.Fill(name: "Ground");
        ground.Show(Plate.Slab);
        // The whole ground opens the team. The item attaches the listener later, to whatever this
        // list holds, so a new team button only has to be added here.
        item.teamButtons.Add(ground.Clickable(shrinks: false));
        item.wash = card.Picture(null, 0, 0, 216, CardHeight, "Wash");
        item.inviteTeamPic = card.TeamPic(34, 52, 148);
        item.inviteTeamName = card.TeamName(Styles.Heading.Sized(54), 246, 22, 470);
        item.inviteSecondaryDescription = card.Label("", Styles.Small.AtRight(), 720, 32, 268, colour: Palette.SecondText).Taking("$");
        // Grouped under one node, so that the item can hide the flag, division and capacity
        // together until the team's data is there.
        item.facts = card.Flow(246, 86, 700, 44);
        (item.flag, item.division, item.inviteTeamCapacity) = item.facts.TeamFacts(34, Palette.SecondText);
        item.invitePlayerPic = Avatar(card, 246, 162, 76);
        item.playerButtons.Add(item.invitePlayerPic.Node.Clickable());
        item.inviteMainDescription = card.Label("", Styles.Body.Sized(32) with { Place = TextPlace.Middle }, 334, 140, 226, 120, Palette.SecondText).Taking("$");
        item.declineButton = card.Button(ButtonKind.Quiet, "team_decline", 570, 156, 200, 84);
        item.joinButton = card.Button(ButtonKind.Ok, "menu_join", 788, 156, 200, 84);
    }

    static void Request(Node row, UIInvitesItem item)
    {
        var ground = row.Fill(name: "Ground");
        ground.Show(Plate.Slab);
        item.teamButtons.Add(ground.Clickable(shrinks: false));
        // The avatar and the crest share a place, both centred on x = 82 (26 + 56 and 34 + 48).
        // The item shows the avatar for a pending request and the crest otherwise.
        item.profilePic = Avatar(row, 26, 24, 112);
        item.playerButtons.Add(item.profilePic.Node.Clickable());
        item.teamPic = row.TeamPic(34, 24, 96);
        item.playerName = row.Label("", Styles.Heading.Sized(48), TextLeft, 14, 600).Taking("$");
        (item.mainDescription, item.secondaryDescription) = Descriptions(row, 600);
        item.viewButton = row.Button(ButtonKind.Chalk, "menu_view", 788, 36, 200, 84);
    }

    static UIPlayerPic Avatar(Node row, float x, float y, float size)
    {
        // The picture does not open the profile itself, because the callers make its node
        // clickable and the item supplies the listener.
        var picture = row.PlayerPic(x, y, size, opensProfile: false);
        picture.OnlineDot();
        return picture;
    }

    /// <summary>
    /// The first text is the message, the second the smaller line below it. The width is the
    /// caller's, since the space up to the right-hand parts differs between rows.
    /// </summary>
    static (LocalizedRichText Main, LocalizedRichText Time) Descriptions(Node row, float width) => (
        row.Label("", Styles.Line.Sized(34), TextLeft, 68, width, colour: Palette.SecondText).Taking("$"),
        row.Label("", Styles.Small, TextLeft, 114, width, colour: Palette.QuietText).Taking("$"));

    static Image CheckDisc(Node parent, float x, float y)
    {
        // 42 is half of 84, which rounds the plate to a full disc. The check is 48 wide with 18 on
        // either side, so it sits in the middle.
        var disc = parent.Picture(new Plate(Palette.Green.Neutral, 42), x, y, 84, "Collected");
        disc.Node.Icon("check", Palette.InkOnGreen, 18, 18, 48);
        return disc;
    }
}
