/*
 * Builds the club page's nodes and hands them to the fields of UIClubPage, which then only fills
 * and toggles them. The chat comes first, because the moderation section and the tutorial take
 * nodes from it. The header bar follows on top, and the tutorial for the chat step is attached
 * last, when the back button it points to exists.
 */
using Gridora.Chat;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UIClubPageLayout : ScreenLayout<UIClubPage>
{
    const float HeaderHeight = 212;

    protected override void Build(Node root, UIClubPage page)
    {
        page.chatHandler = root.Column().AddChat(HeaderHeight);
        // The page's moderation section is the chat's broadcast button, so UpdateModerationSection
        // shows or hides that button directly.
        page.moderationSection = page.chatHandler.inputHandler.broadcastMessageButton.Node;

        var bar = root.Across(0, HeaderHeight, "Header");
        bar.Show(Parts.ClubGround(own: true)).TakesHits = true;
        var header = bar.Column();
        header.Add<RightToLeftMirror>();
        page.backButton = header.IconButton(ButtonKind.OnOwnClub, "back", 32, 54, name: "Back");
        page.teamPic = header.TeamPic(152, 28, 132);
        // The name ends at 308 + 520 = 828, just before the join requests button at 840.
        page.teamName = header.TeamName(Styles.Title.Sized(76), 308, 42, 520);
        page.teamName.label.text.Shadow(Palette.Night.Fade(0.5f), 4);
        var online = header.Flow(306, 128, 500, 46);
        online.Picture(new Plate(Palette.Green.Light, 12) { Outline = new(4, Palette.Night.Fade(0.4f)) }, 0, 0, 24).InFlow(24, 24);
        page.onlineUsersContainer = online.Add<UIOnlineUsersCountContainer>(count => count.onlineText = online.FlowText("team_online_count", Styles.Line));
        page.clubDetails = header.IconButton(ButtonKind.OnOwnClub, "team", 952, 54, name: "Details");
        page.joinRequests = header.IconButton(ButtonKind.OnOwnClub, "mail", 840, 54, name: "Join requests");
        // As a child of the button, the count disappears together with it.
        page.joinRequestsCount = page.joinRequests.Node.Badge(60, -14);

        var back = page.backButton.Node;
        back.Add<TutorialPointer>(pointer => (pointer.tutorialHand, pointer.pages) = (back.Hand(), [typeof(UIClubPage)]));
        var tutorial = root.Add<UITutorial>();
        tutorial.RaiseIn(TutorialStepName.Chat, page.chatHandler.listAdapter.Node);
        // The back button is raised along with the message list, and its hint also receives the
        // balloon and the element to tap.
        var hint = tutorial.RaiseIn(TutorialStepName.Chat, back);
        // The hand fills the space between the button and the balloon's tail.
        var balloon = root.Explanation("chat", "tutorial_in_chat_title", "tutorial_in_chat_text", 420, tailAt: 70, pointsUp: true);
        RightToLeftMirror.Flip(balloon.ground);
        (hint.Balloon, hint.InteractableElement) = (balloon.Node, back.Tappable());
    }
}
