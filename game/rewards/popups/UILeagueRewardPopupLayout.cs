/*
 * Builds the nodes of the league reward popup: team crest in the emblem, then team name, place, a
 * line of old medal, arrow and new medal, the result text and two tiles. The medals get no picture
 * here, because the popup chooses them from the divisions.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

sealed class UILeagueRewardPopupLayout : ScreenLayout<UILeagueRewardPopup>
{
    /// <summary>
    /// The new medal starts at 1.7 times its size and transparent, then shrinks and fades in as if
    /// it dropped onto the panel.
    /// </summary>
    static readonly Clip drop = Clip.Of("medal drops", 0.7f).Scale("", 1.7f, 1, Ease.OutCubic, 0.42f).Fade("", 0, 1, null, 0.42f, 0.54f);

    protected override void Build(Node root, UILeagueRewardPopup popup)
    {
        popup.frame = RewardFrame.Build(root, popup, 1160, emblemSize: 327);
        popup.team.icon = popup.frame.emblem.TeamPic(23, 0, 280);
        var content = popup.container = popup.frame.panel.Fill(name: "Content");
        popup.team.name = content.TeamName(Styles.Heading.Sized(58).Centred(), 130, 112, 756);
        popup.description1 = content.Sentence("division_result_description_1", 176, 54);

        var medals = content.CentredLine(262, 284, 52, "Divisions");
        // The popup hides this image and the arrow through their parent nodes, so those parents
        // should hold nothing else.
        popup.prevDivisionItem = medals.Cell(196, 196, "Old").Rising(0).Show(null);
        popup.arrowItem = medals.Cell(112, 112, "Arrow").Rising(2).Show(new Icon("arrow", SkiaSharp.SKColors.White));
        var medal = medals.Cell(284, 284, "New").Fill(name: "Content").Entering(drop);
        // The light is added before the medal so that it lies behind it, and reaches (460 - 284) /
        // 2 = 88 beyond it on every side.
        popup.newDivisionRays = medal.Middle(460, 460, name: "Light");
        popup.newDivisionRays.Fill(name: "Glow").Show(new Glow(Palette.Yellow.Neutral.Fade(0.6f)));
        popup.newDivisionRays.Fill(name: "Rays").Show(new Rays(Palette.Yellow.Lighter));
        popup.newDivisionItem = medal.Middle(284, 284, name: "Medal").Show(null);

        popup.resultText = content.Label("", Styles.Title.Sized(80).Centred(), 40, 600, 936).Taking("$");
        popup.description2 = content.Sentence("", 688, 54);
        // The popup fills the first tile with the prize and the second with the bonus.
        var tiles = content.WideTiles(772);
        (popup.reward, popup.seasonBonus) = (tiles[0], tiles[1]);
    }
}
