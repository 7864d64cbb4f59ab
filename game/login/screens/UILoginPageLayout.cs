using Gridora.Core;
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Login;

sealed class UILoginPageLayout : ScreenLayout<UILoginPage>
{
    /// <summary>The part that keeps its distance to the lower edge, however high the window is.</summary>
    const float LowerHeight = 813;

    protected override void Build(Node root, UILoginPage page)
    {
        root.Fill(name: "Stadium").Show(new Stadium(1080));
        root.AcrossBottom(0, 560, "Night").Show(new Plate(new Ramp(Palette.Night.Fade(0), Palette.Night.Fade(0.9f)), 0));
        var column = root.Column();
        column.Picture(new Wordmark("GRID", "ORA"), 32, 194, 1016, 450, "Name");
        column.Picture(new Ball(-8), 336, 776, 408, 232, "Ball");

        var lower = column.AcrossBottom(0, LowerHeight, "Choices");
        page.facebookRewardsSection = lower.Plate(Plate.Slab, 32, 0, PopupFrame.Width, 284, "Rewards");
        page.facebookRewardsSection.Label("login_rewards", Styles.Label.Sized(46).Centred(), 40, 24, 936);
        LoginRewards.Build(page.facebookRewardsSection, 88, 768);

        page.facebookButton = lower.Button(ButtonKind.Go, "login_social", 32, 322, PopupFrame.Width, 124, "friends");
        page.googleButton = lower.Button(ButtonKind.Chalk, "login_mail", 32, 482, 496, 112, "mail");
        page.guestButton = lower.Button(ButtonKind.Quiet, "login_guest", 552, 482, 496, 112, "play");
        var links = lower.At(32, 658, PopupFrame.Width, 48, "Links");
        links.Add<HorizontalGroup>(group => (group.Spacing, group.Alignment) = (60, new(0.5f, 0.5f)));
        page.termsAndConditionsButton = Link(links, "options_terms");
        page.privacyPolicyButton = Link(links, "options_privacy");
        root.Add<DependantModuleContainer>(container => container.target = page);
    }

    static UIButtonWrapper Link(Node links, [Names(NamesAttribute.Text)] string textId)
    {
        var link = links.Fill(name: "Link").Write(textId, Styles.Line.Sized(34), Palette.SecondText).Node;
        link.AcrossBottom(0, 3, "Line").Show(new Plain(Palette.SecondText.Fade(0.5f)));
        return link.Clickable(shrinks: false);
    }
}
