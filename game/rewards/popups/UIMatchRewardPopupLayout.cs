/*
 * Builds the nodes of the match reward popup: a plate with both teams and the score, nine reward
 * rows and two season pass strips. All rows exist from the start, and the popup switches on those
 * it needs and resizes the frame with HeightFor. Side, Amount and PassStrip build the parts that
 * occur twice or more and return what the popup has to keep.
 */
using Gridora.Config;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;
using static Gridora.Rewards.RewardFrame;

namespace Gridora.Rewards;

sealed class UIMatchRewardPopupLayout : ScreenLayout<UIMatchRewardPopup>
{
    /// <summary>One for each type of line.</summary>
    const int RowCount = 9;

    /// <summary>
    /// Leaves 30 below the team plate, which ends at 142 + 214 = 356.
    /// </summary>
    const float FirstRow = 386;
    /// <summary>
    /// HeightFor adds one step per row: three rows with a pass strip need 386 + 324 + 216 = 926
    /// plus Foot. No rows count as one, which gives 494 plus Foot.
    /// </summary>
    const float RowStep = 108;
    const float PassHeight = 184;

    static readonly Clip unlock = Clip.Of("gold pass unlocks", 0.4f).Scale("", 1.15f, 1, Ease.OutBack).Fade("", 0, 1, null, 0, 0.15f);

    /// <summary>Without rows there is room for the spinner.</summary>
    public static float HeightFor(int rows, bool hasPass) => FirstRow + Math.Max(1, rows) * RowStep + (hasPass ? PassHeight + 32 : 0) + Foot;

    protected override void Build(Node root, UIMatchRewardPopup popup)
    {
        // Starts at the smallest height; the popup resizes the frame once it knows its rows.
        popup.frame = RewardFrame.Build(root, popup, HeightFor(1, false));
        var panel = popup.frame.panel;

        popup.nameBg = panel.Picture(new TeamPlate(TeamPlate.Own, TeamPlate.Other) { Middle = 236, Corners = 28 }, Margin, 142, InnerWidth, 214, "Teams");
        var teams = popup.nameBg.Node;
        // The popup assigns the left and right colours and the winner by side, so the plate must
        // not be mirrored in right-to-left languages.
        RightToLeftMirror.Exclude(teams);
        popup.awayScore = Side(teams, popup.away, 22, 154, TextAlign.Left);
        // Mirrors the left side: the crest ends 22 and the text 154 before the right edge.
        popup.homeScore = Side(teams, popup.home, InnerWidth - 22 - 116, InnerWidth - 154 - 214, TextAlign.Right);
        teams.Label("match_final", Styles.Heading.Sized(54).Centred(), 410, 46, 152).ShrinkingTo(36);
        // The slanted centre lies further left here.
        popup.day = teams.Label("", Styles.Label.Centred() with { Tracking = 0, Wrap = true }, 397, 112, 152, 76, colour: Palette.Yellow.Light).Taking("$");

        // The popup shows no more pairs than there are rows here, so this count is also its limit.
        for (var i = 0; i < RowCount; i++)
        {
            var container = panel.At(Margin, FirstRow + i * RowStep, InnerWidth, RowStep - 8, "Row");
            var row = container.Rising(i);
            row.Show(Parts.RowGround(i));
            // The amounts are 232 wide, so the first ends at 702 and the second starts at 712.
            popup.rows.Add(new() { container = container, name = row.Label("", Styles.Heading.Sized(54), 30, 23, 440), first = Amount(row, 470), second = Amount(row, 712) });
        }

        // Placed from the bottom, because the number of rows above it changes the height of the
        // panel.
        var strip = panel.AcrossBottom(Foot + 10, PassHeight, "Pass");
        popup.passIncentive = PassStrip(strip, "match_reward_pass_text", "Incentive");
        popup.buyPassButton = popup.passIncentive.Button(ButtonKind.Go, "match_reward_pass_unlock", 700, 40, 232, 96);
        // Shares its place with the offer, so the popup must show one of the two at a time.
        popup.premiumUnlock = PassStrip(strip, "match_reward_pass_unlocked", "Unlocked").Entering(unlock);
        popup.premiumUnlock.Icon("unlock", Palette.InkOnYellow, 820, 48, 88);
    }

    /// <summary>
    /// Fills the icon and name of the given badge and returns the score label, which the popup
    /// keeps separately.
    /// </summary>
    static LocalizedRichText Side(Node teams, TeamBadge badge, float crest, float text, TextAlign align)
    {
        badge.icon = teams.TeamPic(crest, 39, 116);
        // The slanted centre leaves the right name less room.
        var slant = align == TextAlign.Right ? 20 : 0;
        // The slant moves the start and shortens the width by the same 20, so the right edge stays
        // at text + 214, in line with the score below.
        badge.name = teams.TeamName(Styles.Label.Sized(34) with { Tracking = 0, Align = align }, text + slant, 32, 214 - slant);
        return teams.Label("", Styles.Score.Sized(128) with { Align = align }, text, 68, 214);
    }

    static RewardTile Amount(Node row, float x)
    {
        // The number takes 0 to 144 and the icon 148 to 232, the full width of the column.
        var column = row.At(x, 0, 232, 100, "Amount");
        return column.Add<RewardTile>(tile =>
        {
            tile.quantity = column.Label("", Styles.Heading.Sized(60).AtRight(), 0, 20, 144);
            tile.icon = column.Picture(null, 148, 6, 84);
        });
    }

    static Node PassStrip(Node strip, [Core.Names(Core.NamesAttribute.Text)] string textId, string name)
    {
        var plate = strip.Plate(Plate.GoldBanner, Margin, 0, InnerWidth, PassHeight, name);
        plate.Picture(new EnamelPin("season-pass"), 20, 14, 152);
        plate.Label("match_reward_pass_title", Styles.Title.Sized(62), 196, 34, 480, colour: Palette.InkOnYellow);
        // Text ends at 196 + 478 = 674, short of the button that the offer places at 700.
        plate.Label(textId, Styles.Line, 196, 106, 478, colour: Palette.InkOnYellow);
        return plate;
    }
}
