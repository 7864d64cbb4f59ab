/*
 * Builds the node tree of the throw screen and hands its parts to UiChooseAndTapHandler, which it
 * returns. Build works from back to front, with the stadium first, then the targets, the thrower
 * and the ball, the opponent, the outcome title and the panels, since later nodes lie over earlier
 * ones. The hint and the result share one rectangle at the bottom. Positions are in units of a
 * column 1080 wide.
 */
using System.Numerics;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>Builds the screen of the throw.</summary>
static class ChooseAndTapLayout
{
    const float Width = 1016;
    const float PanelTop = 1500;
    const float PanelHeight = 384;

    /// <summary>The centres and sizes of the targets' discs.</summary>
    static readonly (float X, float Y, float Size)[] targets = [(126, 900, 178), (316, 806, 168), (540, 770, 162), (764, 806, 168), (954, 900, 178)];

    /// <summary>
    /// Takes the slab's shape and changes only its face colours and lip; the with expression leaves
    /// Plate.Slab itself as it is.
    /// </summary>
    public static Plate OpponentPlate(Hue hue) => Plate.Slab with { Face = new(hue.Neutral, hue.Dark), Lip = new(8, hue.Darker) };

    public static UiChooseAndTapHandler Build(Node page)
    {
        var handler = page.Fill(name: "Throw").Add<UiChooseAndTapHandler>();
        var root = handler.rootContainer = handler.Node.Fill(name: "Content");
        root.Fill(name: "Stadium").Show(new Stadium(700) { Turf = Stadium.LitTurf, Lamps = new(75, 425) });
        var column = root.Column();
        handler.minigameAnim = column.Add<ClipPlayer>();

        handler.fieldButtonsContainer = column.Fill(name: "Targets").Playing(ThrowClips.TargetsRise);
        handler.fieldButtonsContainer.Add<Group>();
        // Keeps the order of the array, so index 0 is the leftmost target and index 4 the
        // rightmost.
        handler.allTargets = [.. targets.Select(target => Target(handler.fieldButtonsContainer, target.X, target.Y, target.Size))];
        BuildThrower(column, handler);
        BuildOpponent(column, handler);
        handler.outcomeText = column.Picture(null, 80, 385, 920, 115, "Outcome");
        handler.outcomeText.Node.Playing(ThrowClips.TitleStamps);

        // The plate also covers the thrower's waist, where the figure ends.
        var hint = handler.genericButtonsContainer = column.Plate(Plate.Slab, 32, PanelTop, Width, PanelHeight, "Hint");
        // The group holds the words alone, so fading it leaves the plate in front of the thrower.
        var words = hint.Fill(name: "Text");
        words.Add<Group>();
        words.Label("minigame_throw_title", Styles.Title.Sized(104).Centred(), 28, 92, Width - 56).Shadow(Palette.Night.Fade(0.6f), 4);
        words.Label("minigame_throw_hint", Styles.Body.Sized(42).Centred(), 60, 216, Width - 120, 120, Palette.SecondText);
        BuildResult(column, handler);
        return handler;
    }

    static UITargetMinigameItem Target(Node parent, float x, float y, float size)
    {
        // Turns the centre into the top left corner: 126 and 900 with size 178 give 37 and 811.
        var node = parent.At(x - size / 2, y - size / 2, size, size, "Target");
        // The post has its origin 1.12 sizes below the target's centre, about 199 for a size of
        // 178, and the disc is moved up by the same amount. The disc therefore rests in the
        // centre, but swings round the foot when the post turns.
        var post = node.Middle(0, 0, 0, 1.12f * size, "Post");
        var disc = post.Middle(size, size, 0, -1.12f * size, "Disc");
        // Button, swing and disc animation sit on three nested nodes, so the clips can play
        // together while the clickable area stays in place.
        return node.Add<UITargetMinigameItem>(target =>
        {
            (target.fieldButton, target.swing, target.animation) = (node.Clickable(), post.Add<ClipPlayer>(), disc.Add<ClipPlayer>());
            target.light = disc.Middle(0, 0, name: "Light");
            target.light.Add<Group>();
            target.light.Middle(2.6f * size, 2.6f * size, name: "Glow").Show(new Glow(Palette.Yellow.Light));
            target.light.Middle(2.8f * size, 2.8f * size, name: "Rays").Show(new Rays(Palette.Yellow.Lighter) { Count = 14 });
            target.targetIcon = disc.Fill(name: "Face").Show(new Target());
            // Lies exactly over the face, but under the helmet and the ball made after it, which
            // keep their colours.
            target.shade = disc.Fill(name: "Shade").Show(new Toned(new Target(), 0.7f, 0.82f));
            target.helmetIcon = disc.Fill(name: "Helmet").Show(new EnamelPin("helmet", PinScheme.Attack));
            target.ballIcon = disc.Middle(0.86f * size, 0.54f * size, name: "Ball").Show(new Ball(-30));
        });
    }

    static void BuildThrower(Node column, UiChooseAndTapHandler handler)
    {
        var size = new Vector2(540, 648);
        // Reaches down to 952 + 648 = 1600, so its lowest 100 units are behind the hint plate.
        handler.player3D = column.At(262, 952, size.X, size.Y, "Thrower");
        var stand = handler.player3D.Middle(size.X, size.Y, name: "Stand");
        var figure = stand.Middle(size.X, size.Y, name: "Figure");
        handler.thrower = figure.Add<UIThrower>(thrower => (thrower.image, thrower.stand) = (figure.Show(null), stand));
        handler.playerAnim = figure.Add<StateAnimator>().Add(ThrowClips.Idle.Name, ThrowClips.Idle).Add(ThrowClips.Throw.Name, ThrowClips.Throw);
        // A child of the figure, so the hand follows its movement. The ball belongs to the column
        // instead and can fly to a target independently of the thrower.
        handler.launchPos = figure.At(450, 86, 0, 0, "Hand");
        handler.ball = column.Middle(176, 111, name: "Ball").Show(new Ball(-24) { Shadow = false }).Node;
    }

    static void BuildOpponent(Node column, UiChooseAndTapHandler handler)
    {
        var card = column.At(32, 172, Width, 144, "Opponent").Middle(Width, 144, name: "Card");
        card.Add<RightToLeftMirror>();
        handler.enemyPlayerCardImage = card.Show(OpponentPlate(Palette.Red));
        handler.enemyPlayerAvatar = card.PlayerPic(20, 12, 120, opensProfile: false);
        handler.enemyOnlineDot = handler.enemyPlayerAvatar.OnlineDot();
        handler.enemyPlayerName = card.Label("", Styles.Heading.Sized(62), 168, 20, 680, name: "Name").Shadow(Palette.Night.Fade(0.5f));
        handler.enemyPlayerClubName = card.TeamName(Styles.Line, 170, 88, 680);
        handler.enemyPlayerClub = card.TeamPic(Width - 132, 12, 104);
    }

    static void BuildResult(Node column, UiChooseAndTapHandler handler)
    {
        handler.throwResultRoot = column.At(32, PanelTop, Width, PanelHeight, "Result");
        var panel = handler.throwResultRoot.Middle(Width, PanelHeight, name: "Panel").Show(Plate.Slab).Node;
        panel.Add<Group>();
        panel.Add<RightToLeftMirror>();
        handler.rewardImage = panel.At(68, 56, 132, 132, "Reward").Fill(name: "Icon").Show(null);
        handler.rewardProgression = panel.Label("", Styles.Score.Sized(136), 256, 28, 460, name: "Amount").Shadow(Palette.Night.Fade(0.6f), 5);
        handler.rewardDescription = panel.Label("", Styles.Line, 260, 164, 728, colour: Palette.SecondText, name: "Description").Taking("$");

        var well = panel.Plate(new Well(54), 736, 36, 252, 108, "Experience");
        var content = well.Fill(name: "Content");
        content.Add<Group>();
        handler.multiplierAnim = well.Add<ClipPlayer>();
        handler.xpWonContainer = well.Add<UIGenericContainer>(container =>
        {
            container.image = content.Picture(new EnamelPin("experience"), 18, 10, 88);
            container.name = content.Label("", Styles.Heading.Sized(62).Centred(), 104, 23, 136);
        });
        // A negative x puts it outside the well, to its left: from 604 to 724 within the panel.
        handler.trainingMultiplier = content.Label("", Styles.Heading.AtRight(), -132, 29, 120, colour: Palette.Green.Light, name: "Multiplier");
        handler.collectBtn = panel.Button(ButtonKind.Ok, "collect_label", 28, 236, Width - 56, 112);

        // Ends 30 units above the panel. It hangs from the column and not from the result, so
        // hiding the result does not hide it.
        handler.tutorialBalloon = column.Plate(new Balloon(130, Below: true), 36, PanelTop - 170, 640, 140, "Balloon");
        handler.tutorialBalloon.Fill(28, 8, 28, 8, "Text").Write("minigame_throw_tooltip", Styles.Body.Centred() with { Place = TextPlace.Middle }, Palette.Ink);
    }
}
