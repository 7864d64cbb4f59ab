/*
 * Builds the footer bar with its five buttons and fills the list that UIFooter works from. Add and
 * AddPlay each create a button's visuals and end in Finish, which attaches the component and
 * appends it to the footer's buttonsData. The order of these calls in Build is therefore the order
 * from left to right, and it gives each button its index. The list has to be complete before
 * UIFooter.Restore runs, since that sets up and positions the buttons found in it.
 */
using Gridora.Competitions;
using Gridora.Engine;
using Gridora.Notifications;
using Gridora.Teams;
using Gridora.Tutorial;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Home;

sealed class UIFooterLayout : ScreenLayout<UIFooter>
{
    public const float Height = 168;

    /// <summary>
    /// UIFooter.Setup uses a button's width as the step between buttons: five of them get the
    /// offsets -432, -216, 0, 216 and 432.
    /// </summary>
    const float Width = 216;

    protected override void Build(Node root, UIFooter footer)
    {
        var bar = root.AcrossBottom(0, Height, "Bar");
        bar.Show(new FooterGround()).TakesHits = true;
        var column = bar.Column();
        Add<GR_UIFooterMainMenuButton>(column, footer, "home", "home");
        Add<GR_UIFooterCompetitionsButton>(column, footer, "competitions", "league");
        AddPlay<GR_UIFooterPlayButton>(column, footer);
        var club = Add<GR_UIFooterClubButton>(column, footer, "club", "team");
        AddCrest(club);
        AddChatHint(column, club.Node);
        var inbox = Add<GR_UIFooterNotificationsButton>(column, footer, "notifications", "notifications");
        inbox.balloon = inbox.Node.Balloon(Width / 2, 20);
        inbox.balloonGroup = inbox.balloon.Node.Add<Group>();
        footer.tutorialMessage = UITrainingTutorialFooterContextualMessage.Build(column);
    }

    static void AddChatHint(Node column, Node button)
    {
        var entry = column.Add<UITutorial>().RaiseIn(TutorialStepName.Chat, button);
        entry.Balloon = column.Explanation("chat", "tutorial_chat_title", "tutorial_chat_text", -480, tailAt: 712).Node;
        entry.InteractableElement = button.Tappable(fromAbove: true);
        entry.InteractableElement.immediatelyGoToNextStep = true;
    }

    /// <summary>
    /// Needs a button that Add has finished, because it hands the icon in button.image to the
    /// component that holds both the crest and the plain icon.
    /// </summary>
    static void AddCrest(GR_UIFooterClubButton button)
    {
        var node = button.Node;
        var crest = node.Picture(null, 76, 22, 64, 75, "Crest");
        // The crest is created after the button's other parts and would lie in front of them, so
        // it is moved to the first place, behind the glow, text and badge.
        crest.Node.SetIndex(0);
        node.Add<UIFooterClubButtonIcon>(icon => (icon.image, icon.plainIcon) = (crest, button.image!.Node));
        button.notificationIcon = node.Plate(Badge.News, 124, 16, 32, 32, "Unread");
        button.notificationIcon.SetActive(false);
    }

    /// <summary>
    /// The node starts at x 0 like the others, and UIFooter.Setup moves it into place. The tag
    /// names the button and its text, while the icon is chosen separately: the club button shows
    /// "team".
    /// </summary>
    static T Add<T>(Node column, UIFooter footer, string tag, string icon) where T : UIFooterButtonBase, new()
    {
        var node = column.At(0, 0, Width, Height, tag);
        var glow = node.Fill(name: "Glow");
        glow.Show(new FooterLight());
        var image = node.Icon(icon, Palette.QuietText, 76, 29, 64);
        var button = Finish<T>(node, footer, tag, 110, glow);
        button.image = image;
        button.badge = node.Badge(118, 13);
        return button;
    }

    /// <summary>
    /// The node starts 34 above the bar and is 34 taller, so the disc sticks out while the bottom
    /// edges still meet. Image and badge stay null, so selecting the button recolours only its
    /// text.
    /// </summary>
    static void AddPlay<T>(Node column, UIFooter footer) where T : UIFooterButtonBase, new()
    {
        const float disc = 148;
        var node = column.At(0, -34, Width, Height + 34, "play");
        var ground = node.Picture(Plate.PlayDisc, 34, 0, disc);
        // Takes the role of the glow: it covers the normal disc at the same spot while selected.
        // It is created before the ball so that the ball stays in front.
        var chosen = node.Picture(Plate.PlayDiscSelected, 34, 0, disc).Node;
        var ball = node.Picture(new Ball(-30), 50, 37, 116, 73);
        var button = Finish<T>(node, footer, "play", 160, chosen);
        node.Add<TutorialPointer>(pointer =>
            (pointer.tutorialHand, pointer.pages) = (node.Hand(fromAbove: true), [typeof(UINotificationsPage), typeof(UILeaguesPage)]));
        button.baseTextColor = Palette.SecondText;
        // The selected disc is left out because Show turns the parts grey only while the button is
        // not selected.
        button.grayScale = node.Add<UIGrayScale>(grey => grey.objects = [ground, ball]);
    }

    /// <summary>
    /// The tag serves twice: "home" gives the text key "footer_home" and is also the tag that
    /// UIFooter reports on a click.
    /// </summary>
    static T Finish<T>(Node node, UIFooter footer, string tag, float textTop, Node glow) where T : UIFooterButtonBase, new()
    {
        var text = node.Label("footer_" + tag, Styles.Label.Centred() with { Tracking = 0.01f }, 0, textTop, Width, colour: Palette.QuietText);
        var click = node.Clickable(shrinks: false);
        var made = node.Add<T>(button => (button.button, button.text, button.glow) = (click.buttonComponent, text, glow));
        footer.buttonsData.data.Add(new(tag, made));
        return made;
    }
}
