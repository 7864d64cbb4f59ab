/*
 * Builds the login page and fills its button and section fields, which UILoginPage uses without
 * null checks. The background goes on the root, the title art and the controls in a column, and
 * the controls in a section at the bottom that the page can hide as a whole. Sized and Link finish
 * the buttons before they are stored.
 */
using System.Numerics;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Login;

sealed class UILoginPageLayout : ScreenLayout<UILoginPage>
{
    /// <summary>The height of the section that is anchored to the bottom of the window.</summary>
    const float LowerHeight = 813;

    protected override void Build(Node root, UILoginPage page)
    {
        root.Fill(name: "Stadium").Show(new Stadium(1080));
        root.AcrossBottom(0, 560, "Night").Show(new Plate(new Ramp(Palette.Night.Fade(0), Palette.Night.Fade(0.9f)), 0));
        var column = root.Column();
        column.Picture(new Wordmark("GRID", "ORA"), 32, 194, 1016, 450, "Name");
        column.Picture(new Ball(-8), 336, 776, 408, 232, "Ball");

        // One node holds everything the player can press, so hiding buttonsContainer hides the
        // rewards and links too. Positions below are relative to it: rewards 0 to 284, first
        // button 322 to 446, the pair 482 to 594, links 658 to 706, within a height of 813.
        var lower = page.buttonsContainer = column.AcrossBottom(0, LowerHeight, "Choices");
        page.facebookRewardsSection = lower.Plate(Plate.Slab, 32, 0, PopupFrame.Width, 284, "Rewards");
        page.facebookRewardsSection.Label("login_rewards", Styles.Label.Sized(46).Centred() with { Tracking = 0 }, 40, 20, 936);
        LoginRewards.Build(page.facebookRewardsSection, 88, 768);

        page.facebookButton = Sized(lower.Button(ButtonKind.Go, "login_social", 32, 322, PopupFrame.Width, 124, "friends"), 62, 62);
        page.googleButton = Sized(lower.Button(ButtonKind.Chalk, "login_mail", 32, 482, 496, 112, "mail"), 50, 48);
        // Starts at 552, which leaves a gap of 24 after the Google button's end at 32 + 496 = 528.
        page.guestButton = Sized(lower.Button(ButtonKind.Quiet, "login_guest", 552, 482, 496, 112, "play"), 50, 48);
        var links = lower.At(32, 658, PopupFrame.Width, 48, "Links");
        links.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (64, new(0.5f, 0.5f)));
        page.termsAndConditionsButton = Link(links, "options_terms");
        page.privacyPolicyButton = Link(links, "options_privacy");
        // Gives the container the page as its target; the page's Enable and Disable hold the
        // configuration subscription.
        root.Add<DependantModuleContainer>(container => container.target = page);
    }

    /// <summary>Overrides the text and icon sizes: larger than usual for the first button, smaller for the other two.</summary>
    static UIButtonWrapper Sized(UIButtonWrapper button, float text, float icon)
    {
        // Needs a button that has both a text and an icon; the null-forgiving operators don't
        // check this.
        var words = button.textComponent!.GetTMP()!;
        words.Style = words.Style.Sized(text).Fitted();
        // The single number sets width and height alike, so the icon's box is square.
        button.look!.icon!.Rect.SizeDelta = new Vector2(icon);
        return button;
    }

    static UIButtonWrapper Link(Node links, [Names(NamesAttribute.Text)] string textId)
    {
        var link = links.Fill(name: "Link").Write(textId, Styles.Line.Sized(34), Palette.SecondText).Node;
        link.AcrossBottom(-3, 3, "Line").Show(new Plain(Palette.SecondText.Fade(0.5f)));
        return link.Clickable(shrinks: false);
    }
}
