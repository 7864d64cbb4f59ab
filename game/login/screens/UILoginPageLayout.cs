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
        page.termsAndConditionsButton = Link(lower, "options_terms", 290);
        page.privacyPolicyButton = Link(lower, "options_privacy", 590);
        root.Add<DependantModuleContainer>(container => container.target = page);
    }

    static UIButtonWrapper Link(Node lower, string textId, float x)
    {
        var link = lower.At(x, 658, 240, 48, "Link");
        link.Fill(name: "Text").Write(textId, Styles.Line.Sized(34).Centred(), Palette.SecondText);
        link.Picture(new Plain(Palette.SecondText.Fade(0.5f)), 0, 46, 240, 3, "Line");
        return link.Clickable(shrinks: false);
    }
}
