/*
 * Builds the result card that fills a list row, and the clips that reveal it. Build lays out the
 * card, puts the banner named Stage over it, and gives both sequences to the UIActionResult, which
 * picks one by the play's success. The clips reach their nodes by name paths, so renaming a node
 * here or in ResultParts means changing its path too. Cards of both sides share the static
 * sequences, which works because their inner nodes have the same names.
 */
using Gridora.Engine;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The result in the list of plays. When staged, it shows the action text, covers the row with the outcome, then adds the comment.</summary>
static class ResultRowLayout
{
    public const float Height = 250;

    const float Width = 1016;
    const float WinnerWidth = 214;
    const float OutcomeAt = 1.5f;
    /// <summary>
    /// The banner fades from 3.3 to 3.6 seconds, and the points pop in at 3.6, when it no longer
    /// covers them.
    /// </summary>
    const float BannerEnd = 3.3f;

    const string Comment = "Card/Narration/Comment";
    const string Points = "Card/Winner/Points";

    static readonly ResultSequence touchdown = new(moves => Sequence("touchdown", isScore: true, moves), OutcomeAt);
    static readonly ResultSequence blocked = new(moves => Sequence("blocked", isScore: false, moves), OutcomeAt);

    public static UIActionResult Build(Node parent, bool isLeft)
    {
        var card = ResultParts.Card(parent, isLeft);
        (card.touchdownAnimation, card.blockedAnimation, card.fadeAnimation) = (touchdown, blocked, blocked.Clip);

        var plate = card.Node.Plate(Plate.Slab, 0, 0, Width, Height, "Card");
        ResultParts.Winner(card, plate, isLeft, WinnerWidth, 136, new(96, 84));
        // The text keeps 28 from the winner's column and from the card's edge: 1016 - 214 - 56
        // leaves a width of 746, starting at 242 if the winner is on the left and at 28 otherwise.
        var (left, width) = ((isLeft ? WinnerWidth : 0) + 28, Width - WinnerWidth - 56);
        card.actionOutcomeText = plate.Label("", Styles.Title.Sized(62), left, 20, width - 300, name: "Outcome");
        card.driveText = plate.Label("", Styles.Label.AtRight() with { Tracking = 0 }, left + width - 290, 18, 290, colour: Palette.Chalk).Taking("$");
        card.quarterNumberText = plate.Label("play_quarter", Styles.Small.Sized(28).AtRight(), left + width - 290, 56, 290, colour: Palette.SecondText).Taking("$");
        ResultParts.Narration(card, plate.At(left, 92, width, 92, "Narration"), Styles.Line.Sized(33));
        card.contributions = UIScoreProgressBar.Build(plate, left, 192, width, 36);

        var banner = card.Node.At(0, 0, Width, Height, "Stage");
        banner.Add<Group>();
        banner.Add<Mask>().Corner = 32;
        var toWinner = isLeft ? -1 : 1;
        card.celebration = banner.Add<UIResultCelebration>(made =>
        {
            made.ground = banner.Fill(name: "Ground").Show(new Plate(Palette.Blue.Dark, 32));
            made.rays = banner.Middle(1100, 1100, name: "Rays").Show(null);
            made.paper = banner.Fill(name: "Paper").Show(null);
            made.fireworks = [banner.Middle(240, 240, -220, -40, "Firework").Show(null), banner.Middle(240, 240, 240, 30, "Firework").Show(null)];
            made.arrows = [ResultParts.Arrows(banner, isLeft, -toWinner * 410, 0, "Arrows")];
            made.teamLogo = banner.Middle(146, 170, toWinner * 408, 0, "Crest").Show(null);
            (made.title, made.titleSize) = (banner.Middle(600, 92, name: "Title").Show(null), 140);
        });
        return card;
    }

    /// <summary>
    /// A result shown without animation is posed at the clip's end, so each track has to finish in
    /// its resting state: the banner transparent, the texts and points visible. A score and a block
    /// differ only in the clip's name and the title's flicker.
    /// </summary>
    static Clip Sequence(string name, bool isScore, bool moves) => Clip.Of(name, 4)
        .Appear("", 0)
        .Appear("Card/Narration/Action", 0.2f)
        .Appear("Stage", OutcomeAt - 0.15f, 0.15f)
        .Stamp("Stage/Title", OutcomeAt, moves, flickers: !isScore && moves)
        .Pop("Stage/Crest", OutcomeAt + 0.2f, moves)
        .Pop("Stage/Arrows", OutcomeAt + 0.3f, moves)
        .Appear("Card/Outcome", OutcomeAt)
        .Appear(Comment, OutcomeAt)
        .Fade("Stage", 1, 0, at: BannerEnd, until: BannerEnd + 0.3f)
        .Pop(Points, BannerEnd + 0.3f, moves);
}
