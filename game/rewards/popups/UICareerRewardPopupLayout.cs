/*
 * Builds the nodes of the career reward popup and stores them in the popup's fields. Two
 * alternative views, Single and Multiple, fill the same panel, while the emblem and the row of
 * reward tiles belong to neither. Team names, titles and trophies get no content here; the popup's
 * fields are the way to reach them later.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Rewards;

sealed class UICareerRewardPopupLayout : ScreenLayout<UICareerRewardPopup>
{
    protected override void Build(Node root, UICareerRewardPopup popup)
    {
        popup.frame = RewardFrame.Build(root, popup, 1050, emblemSize: 380);
        popup.emblem = TrophyView.Build(popup.frame.emblem, 20, -20, 340);
        var panel = popup.frame.panel;

        // Single and Multiple cover the same area, so with both active one would be drawn over the
        // other.
        var single = popup.single = panel.Fill(name: "Single");
        popup.singleLeague = single.Label("", Styles.Label.Sized(44).Centred(), 68, 84, 880, colour: Palette.Yellow.Light);
        // The crest is centred on the labels: 433 + 75 and 68 + 440 both give 508.
        popup.singleTeam.icon = single.TeamPic(433, 146, 150);
        popup.singleTeam.name = single.TeamName(Styles.Heading.Sized(58).Centred(), 68, 336, 880);
        popup.singleDescription = single.Sentence("", 396);

        var multiple = popup.multiple = panel.Fill(name: "Multiple");
        var trophies = multiple.CentredLine(92, 270, 16, "Trophies");
        for (var i = 0; i < 4; i++)
        {
            var cell = trophies.Cell(228, 270, "Trophy");
            // The cell is stored as the container, while the contents hang on the node that Rising
            // returns.
            var face = cell.Rising(i);
            face.Show(Rows.Odd);
            popup.multipleCareerTrophyContainers.Add(new()
            {
                container = cell,
                trophy = TrophyView.Build(face, 24, 18, 180),
                name = face.Label("", Styles.Label.Centred(), 8, 216, 212),
                team = new() { icon = face.TeamPic(170, 10, 48) },
            });
        }

        var teams = multiple.CentredLine(392, 90, 16, "Teams");
        for (var i = 0; i < 3; i++)
        {
            var cell = teams.Cell(308, 90, "Team");
            // The name starts clear of the 70 wide crest and ends with the cell: 82 + 226 = 308.
            popup.multipleTeamContainers.Add(new() { icon = cell.TeamPic(0, 4, 70), name = cell.TeamName(Styles.Label with { Tracking = 0 }, 82, 27, 226) });
        }

        popup.tiles = panel.Tiles(3, 510, 308, 320, pins: 3);
    }
}
