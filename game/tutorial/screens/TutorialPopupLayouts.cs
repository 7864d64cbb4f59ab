/*
 * Builds the tutorial's popups from one shared form and hands the resulting parts to the popup
 * objects. Each layout calls the shared Build first, then adds its own content and a tutorial view
 * that points at the button if the player hesitates.
 */
using Gridora.Config;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tutorial;

/// <summary>The tutorial's popups share one form: a picture, a title, a sentence and a button.</summary>
static class TutorialPopupParts
{
    /// <summary>
    /// The extra height opens a gap between title and message: with 150, the panel grows from 780
    /// to 930, the message moves from 440 to 590 and the button from 622 to 772.
    /// </summary>
    public static (Node Picture, LocalizedRichText Title, LocalizedRichText Message, UIButtonWrapper Button) Build(
        Node root, UIPopup popup, string? pin, [Names(NamesAttribute.Text)] string titleId, [Names(NamesAttribute.Text)] string textId,
        [Names(NamesAttribute.Text)] string buttonId, float extra = 0)
    {
        const float width = 920;
        var panel = popup.Frame(PopupFrame.Bare(root, 780 + extra, width));
        var picture = panel.At((width - 260) / 2, 44, 260, 260, "Picture");
        picture.Middle(620, 620, name: "Glow").Show(new Glow(Palette.Yellow.Neutral.Fade(0.4f))).Color = Palette.Chalk.Fade(0.35f);
        // Without a pin the picture holds only its glow, and the caller fills it.
        if (pin is not null)
            picture.Fill().Show(new EnamelPin(pin));
        var title = panel.Label(titleId, Styles.Title.Centred(), 40, 340, width - 80, name: "Title").Shadow(Palette.Night.Fade(0.8f), 4).Taking("$");
        var style = Styles.Body.Sized(42).Centred() with { Place = TextPlace.Middle };
        var message = panel.Label(textId, style, 56, 440 + extra, width - 112, 160, Palette.SecondText).Taking("$");
        return (picture, title, message, panel.Button(ButtonKind.Ok, buttonId, 28, 622 + extra, width - 56, 120));
    }
}

sealed class UIWelcomePopupLayout : ScreenLayout<UIWelcomePopup>
{
    protected override void Build(Node root, UIWelcomePopup popup)
    {
        (var picture, _, _, popup.okButton) = TutorialPopupParts.Build(root, popup, null, "tutorial_welcome_title", "tutorial_welcome_text", "tutorial_lets_go", 150);
        popup.teamIcon = picture.TeamPic(19, 0, 222);
        // The shared form does not return its panel, so it is reached through the picture, which
        // is a direct child.
        var panel = picture.Parent!;
        popup.teamName = panel.TeamName(Styles.Heading.Sized(72).Centred(), 40, 446, 840, Palette.Yellow.Light);
        // The team's name and these facts use the extra 150: the row ends at 530 + 48 = 578, just
        // above the message at 590.
        var facts = panel.At(40, 530, 840, 48, "Facts");
        facts.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (40, new(0.5f)));
        facts.Add<RightToLeftMirror>();
        popup.divisionText = facts.Fill(name: "Division").Write("team_division", Styles.Label.Sized(40)).Taking("$");
        popup.teamLevelText = facts.Fill(name: "Level").Write("tutorial_team_level", Styles.Label.Sized(40)).Taking("$");
        // The view sits on the root but raises only the button, and its hand waits 2 seconds.
        popup.tutorial = root.PointingAt(popup.okButton.Node, TutorialStepName.TeamWelcomePopup);
    }
}

sealed class UITutorialEndedPopupLayout : ScreenLayout<UITutorialEndedPopup>
{
    protected override void Build(Node root, UITutorialEndedPopup popup)
    {
        (_, _, popup.message, popup.okButton) = TutorialPopupParts.Build(root, popup, "league", "tutorial_ended_title", "", "menu_ok");
        // The popup belongs to the NextMatch step, so its button is raised only while that step is
        // current.
        popup.tutorial = root.PointingAt(popup.okButton.Node, TutorialStepName.NextMatch);
    }
}
