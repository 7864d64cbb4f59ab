/*
 * Builds the play screen's result: a celebration over the field, a large card below it, and the
 * clips for both. Build creates the celebration through BuildStage, then the card, and hands the
 * clips to the UIActionResult. That plays or poses touchdown or blocked for a standing result, and
 * passing for a brief one. All three clips drive the same nodes by name path, so each must set
 * whatever another may have left changed.
 */
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The result on the play screen: a celebration over the field, and a large card in place of the slot cards.</summary>
static class ResultStageLayout
{
    /// <summary>
    /// The passing clip lifts the card by CardTop - FieldTop - 30, which puts its top edge 30 below
    /// the top of the field.
    /// </summary>
    const float FieldTop = UISlotsPageLayout.FieldTop;
    const float CardTop = UISlotsPageLayout.CardsTop;
    const float Width = 1016;
    const float Height = 384;
    const float WinnerWidth = 300;
    const float OutcomeAt = 0.3f;

    const string Card = "Column/Place/Card";
    const string Comment = Card + "/Narration/Comment";
    /// <summary>
    /// The sequences start with the comment and the points invisible, so the passing clip holds
    /// both at full alpha, and the points at scale 1.
    /// </summary>
    const string Points = Card + "/Winner/Points";

    static readonly ResultSequence touchdown = new(moves => Sequence("touchdown", isScore: true, moves), OutcomeAt);
    static readonly ResultSequence blocked = new(moves => Sequence("blocked", isScore: false, moves), OutcomeAt);

    /// <summary>The card alone, over the field, so that the slot cards stay in view.</summary>
    static readonly Clip passing = Clip.Of("passing result", 4)
        .Hold("Stage", 0)
        .Hold(Comment, 1)
        .Hold(Points, 1)
        .Scale(Points, 1, 1)
        .Move(Card, new(0, CardTop - FieldTop - 30), new(0, CardTop - FieldTop - 30))
        .Appear(Card, 0)
        .Fade(Card, 1, 0, at: 3.6f);

    public static UIActionResult Build(Node parent, bool isLeft)
    {
        var card = ResultParts.Card(parent, isLeft);
        (card.touchdownAnimation, card.blockedAnimation, card.fadeAnimation) = (touchdown, blocked, passing);
        // The celebration reaches down behind the card, so it is built first and the card comes in
        // front of it.
        card.celebration = BuildStage(card.Node, isLeft);

        // Place carries the position on the page, and Card is centred inside it. The clips move
        // only Card, so an offset of zero is its usual place.
        var plate = UIFieldGrowth.StartsLower(card.Node.Column()).At(32, CardTop, Width, Height, "Place").Middle(Width, Height, name: "Card");
        plate.Add<Group>();
        card.frame = plate.Show(Plate.Slab);
        ResultParts.Winner(card, plate, isLeft, WinnerWidth, 208, new(168, 128));

        // The winner's column and a margin of 36 on both sides leave a width of 1016 - 300 - 72 =
        // 644, starting at 336 if the winner is on the left and at 36 otherwise.
        var (left, width) = ((isLeft ? WinnerWidth : 0) + 36, Width - WinnerWidth - 72);
        card.playerName = plate.PlayerName(Styles.Heading.Sized(62), left, 30, width - 250);
        card.driveText = plate.Tag(Tag.Season, "", left + width - 100, 38, Palette.InkOnYellow).Taking("$");
        card.driveText.Node.Parent!.GrowLeft();
        ResultParts.Narration(card, plate.At(left, 98, width, 204, "Narration"), Styles.Body.Sized(40));
        plate.Icon("clock", Palette.SecondText, left, 318, 34);
        card.quarterNumberText = plate.Label("play_quarter", Styles.Line, left + 46, 317, 290, colour: Palette.SecondText).Taking("$");
        // It starts at 340 because the quarter's label ends at 46 + 290 = 336.
        card.actionOutcomeText = plate.Label("", Styles.Title.Sized(46).AtRight(), left + 340, 311, width - 340, name: "Outcome");
        return card;
    }

    static UIResultCelebration BuildStage(Node card, bool isLeft)
    {
        var stage = UIFieldGrowth.Stretches(card.Across(FieldTop, CardTop - FieldTop + Height + 20, "Stage"));
        stage.Add<Group>();
        stage.Add<Mask>();
        var dark = Palette.Rgb(0x061A45);
        stage.Fill(name: "Shade").Show(new Plate(new(dark.Fade(0.74f), Palette.Page.Middle, 0.45f, Palette.Page.Middle.Fade(0.6f)), 0));

        // The stage's centre is at y 926 of the page.
        return stage.Add<UIResultCelebration>(made =>
        {
            made.ground = stage.Middle(1200, 1200, 0, -276, "Glow").Show(null);
            made.rays = stage.Middle(1400, 1400, 0, -306, "Rays").Show(null);
            made.paper = stage.Column().Fill(name: "Paper").Show(null);
            made.fireworks = [stage.Middle(280, 280, -380, -356, "Firework").Show(null), stage.Middle(280, 280, 385, -376, "Firework").Show(null)];
            made.arrows = [ResultParts.Arrows(stage, isLeft, -226, -321, "Left arrows"), ResultParts.Arrows(stage, isLeft, 226, -321, "Right arrows")];
            made.teamLogo = stage.Middle(232, 270, 0, -339, "Crest").Show(null);
            (made.title, made.titleSize) = (stage.Middle(920, 134, 0, -168, "Title").Show(null), 204);
        });
    }

    /// <summary>
    /// The stage has no fade out, so it stays visible at the clip's end, which is also the pose of
    /// a result shown without animation. The card's move is kept even with reduced motion, from
    /// zero to zero: when a standing result returns on the card that a passing one had lifted, this
    /// track puts it back in its place.
    /// </summary>
    static Clip Sequence(string name, bool isScore, bool moves) => Clip.Of(name, 3)
        .Appear("Stage", 0)
        .Stamp("Stage/Title", OutcomeAt, moves, flickers: !isScore && moves)
        .Appear("Stage/Rays", OutcomeAt)
        .Pop("Stage/Crest", 0.5f, moves)
        .Pop("Stage/Left arrows", 0.7f, moves)
        .Pop("Stage/Right arrows", 0.79f, moves)
        .Move(Card, new(0, moves ? -160 : 0), default, Ease.OutCubic, 0.9f, 1.16f)
        .Appear(Card, 0.9f, 0.15f)
        .Appear(Comment, 1.9f)
        .Pop(Points, 2.4f, moves);
}
