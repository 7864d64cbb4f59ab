/*
 * Shows the play screen filled with fixed sample values, so its layout can be viewed without a
 * running match. PlayScreenLayout.Build creates the controls and stores the important ones in the
 * page's fields; OnShowStart then writes the sample values into them, so it relies on Build having
 * assigned the fields. PlayScreenSample registers the page together with HomeRowSamples.Fill.
 */
using Gridora.Competitions;
using Gridora.Core;
using Gridora.Engine;
using Gridora.Home;
using Gridora.Player;
using Gridora.Tests.Ui;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.Tests.Gallery;

/// <summary>A mock-up of the play screen: the complete layout without any logic.</summary>
sealed class PlayScreen : UIPage
{
    public UIGenericScoreboard board = null!;
    public PlayShare share = null!;
    public MatchField field = null!;
    public UIGenericContainer bonus = null!;

    public override BaseState MacroState => new SlotsState();

    protected override void OnShowStart()
    {
        // Index 1 requires that the manager holds at least two matches.
        board.SetTeams(Managers.Get<MatchesManager>()!.GetMatches()[1]);
        board.UpdateScore(new MatchScore(17, 10));
        board.SetPhaseLabel(8);
        board.UpdateTimeCounter("03:42");
        // The share agrees with the yards set below: 1284 / (1284 + 1107) = 0.537. If one changes,
        // the other has to follow.
        share.Show(0.537f, isOwnAtRight: false);
        (share.leftYards.Text, share.rightYards.Text) = ("1,284", "1,107");
        field.Show(57);
        Fill(field.left, 5, ("Okoro", 318), (PlayerData.UserInfo.DisplayName, 264), ("Ines", 201), ("Noah", 148));
        Fill(field.right, 3, ("Brask", 342), ("Tilda", 251), ("Yuri", 176), ("Vera", 121));
        bonus.SetName("+10%");
    }

    static void Fill(MatchField.Side side, int more, params (string Name, int Yards)[] players)
    {
        // Zip stops at the shorter sequence, so surplus pins keep their previous content and
        // surplus players are dropped.
        foreach (var (pin, player) in side.pins.Zip(players))
        {
            pin.picture.picture.Show(Avatar.For(player.Name) with { Ring = default }, atOnce: true);
            // The own pin is found by comparing display names, so a sample player with the user's
            // name would be marked too.
            pin.MarkOwn(player.Name == PlayerData.UserInfo.DisplayName);
            pin.playerName?.Text = player.Name;
            pin.yards.Text = $"{player.Yards}";
        }

        side.more.Text = $"+{more}";
    }
}

sealed class PlayScreenLayout : ScreenLayout<PlayScreen>
{
    protected override void Build(Node root, PlayScreen page)
    {
        page.field = MatchField.Build(root, 434);
        var column = root.Column();
        page.board = UIGenericScoreboard.Build(column, 32, 164);
        page.share = PlayShare.Build(column, 32, 356);
        column.BackButton(32, 898);
        column.Label("play_three_alike", Styles.Heading.Sized(46).Centred(), 150, 921, 780, colour: Palette.SecondText);
        page.bonus = column.BonusSlot(952, 898);
        // Three card backs, 320 wide at a pitch of 348, start at x = 32, 380 and 728, which leaves
        // gaps of 28.
        for (var i = 0; i < 3; i++)
            column.Picture(new SlotBack(), 32 + i * 348, 1014, 320, 384, "Card");
        var energy = column.CaptionButton("play_energy", 32, 1466).look!.content!;
        energy.Icon("energy", Palette.Yellow.Light, 21, 33, 58);
        energy.Label("", Styles.Heading.Sized(72) with { UpperCase = false }, 81, 25, 80).Text = "x3";
        column.CaptionButton("play_help", 884, 1466).look!.content!.Icon("assist", Palette.Chalk, 42, 26, 80);
        AttackBall.Build(column, 218, 1436);
    }
}

sealed class PlayScreenSample : ScreenSamples
{
    public override IEnumerable<ScreenSample> Samples => [ScreenSample.Page<PlayScreen>(HomeRowSamples.Fill)];
}
