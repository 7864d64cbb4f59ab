/*
 * Builds the leaderboard popup and assigns the fields that UITrainingRankPopup works with. The
 * summary takes the top 256 units. The list and the waiting layer share the area below it, and the
 * popup shows one or the other.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Competitions;

sealed class UITrainingRankPopupLayout : ScreenLayout<UITrainingRankPopup>
{
    const float ListTop = 256;

    protected override void Build(Node root, UITrainingRankPopup popup)
    {
        var frame = PopupFrame.Titled(root, "training_camp", height: 1752);
        var panel = popup.Frame(frame);
        var title = frame.Title!.Rect;
        // The shift of 91 is half the width taken away, so with a centred pivot only the left edge
        // moves, by 182, which makes room for the pin.
        title.SizeDelta -= new System.Numerics.Vector2(182, 0);
        title.Position += new System.Numerics.Vector2(91, -8);

        var head = panel.Across(0, ListTop, "Summary");
        head.Add<RightToLeftMirror>();
        head.Picture(new EnamelPin("training"), 34, 24, 160);
        var line = Styles.Line.Sized(34);
        head.Icon("clock", Palette.SecondText, 226, 136, 34);
        popup.timeCounter = head.Label("", line with { Tabular = true }, 270, 136, 110, colour: Palette.SecondText);
        var online = head.At(394, 136, 480, 34, "Online");
        online.Picture(new Plate(Palette.Green.Light, 12), 0, 5, 24);
        var count = online.Label("team_online_count", line with { Weight = 700 }, 36, 0, 440, colour: Palette.Green.Light).Taking("$");
        popup.onlineUsersContainer = online.Add<UIOnlineUsersCountContainer>(container => container.onlineText = count);
        // These headings must line up with the columns in UITrainingRankUserItem, whose rows start
        // 28 further right because of the list's margin. The name is at 182 + 28 = 210, and the
        // yards end at 386 + 96 + 28 = 510, as 390 + 120 does here. Move a column in both places.
        head.Label("training_column_player", Styles.Small, 210, 214, 180, colour: Palette.QuietText);
        head.Label("training_column_yards", Styles.Small.AtRight(), 390, 214, 120, colour: Palette.QuietText);
        head.Label("training_column_prizes", Styles.Small.Centred(), 620, 214, 300, colour: Palette.QuietText);

        var area = panel.Fill(0, ListTop, 0, 40, "List");
        popup.listGroup = area.Add<Group>();
        // The popup mixes places and stadium headings in one list, so each data type needs its own
        // template.
        popup.listAdapter = area.List(8, new Margins(28, 4, 28, 16))
            .Rows<TrainingRankLeaderboardData>(UITrainingRankUserItem.Row)
            .Rows<TrainingStadiumLeaderboardData>(UITrainingRankStadiumItem.Row);
        var waiting = panel.Fill(0, ListTop, 0, 40, "Waiting");
        popup.loadingPanel = waiting.Loading();
        popup.unavailable = waiting.Label("training_ranks_unavailable", Styles.Body.Centred(), 80, 600, 856, 140, Palette.SecondText).Node;
    }
}
