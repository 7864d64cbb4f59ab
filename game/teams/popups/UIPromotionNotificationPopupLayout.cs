/*
 * Lays out the promotion announcement, sets its sound and hands the popup the team picture, team
 * name and single button that it uses.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Teams;

sealed class UIPromotionNotificationPopupLayout : ScreenLayout<UIPromotionNotificationPopup>
{
    protected override void Build(Node root, UIPromotionNotificationPopup popup)
    {
        popup.soundName = "sfx_reward";
        var panel = popup.Dialog(root, 820);
        // The glow spans 220 to 660 across and so surrounds the team picture, which spans 340 to
        // 540 on the same centre.
        panel.Picture(new Glow(Palette.Yellow.Neutral.Fade(0.4f)), 220, 60, 440);
        panel.DialogTitle("team_promoted_title");
        popup.teamIcon = panel.TeamPic(340, 164, 200);
        panel.Picture(new EnamelPin("captain", PinScheme.Gold), 476, 290, 120);
        popup.teamName = panel.TeamName(Styles.Heading.Sized(58).Centred(), 40, 430, TeamDialog.Width - 80);
        panel.DialogText("team_promoted_text", 496);
        popup.confirmButton = panel.OnlyButton("menu_ok");
    }
}
