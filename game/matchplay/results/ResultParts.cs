using System.Numerics;
using Gridora.Engine;
using Gridora.Player;
using Gridora.Ui;
using Gridora.Ui.Look;

namespace Gridora.MatchPlay;

/// <summary>The pieces that both forms of the result card share. Their node names are the paths of the clips.</summary>
static class ResultParts
{
    /// <summary>A hidden card that fills its parent.</summary>
    public static UIActionResult Card(Node parent, bool isLeft)
    {
        var node = parent.Fill(name: isLeft ? "Left winner" : "Right winner");
        node.SetActive(false);
        node.Add<Group>().TakesHits = false;
        return node.Add<UIActionResult>(card => card.player = node.Add<ClipPlayer>());
    }

    /// <summary>The coloured column on the winner's side, with the winner's picture and the points.</summary>
    public static void Winner(UIActionResult card, Node plate, bool isLeft, float width, float avatar, Vector2 points)
    {
        var (total, height) = (plate.Rect.Width, plate.Rect.Height);
        var look = new Plate(Palette.Blue.Neutral, isLeft ? Corners.Left(32) : Corners.Right(32)) { TopLine = Line.White(3, 0.3f) };
        card.winnerColumn = plate.Picture(look, isLeft ? 0 : total - width, 0, width, height, "Winner");
        var column = card.winnerColumn.Node;

        card.playerProfilePic = column.PlayerPic((width - avatar) / 2, 0, avatar);
        card.playerProfilePic.Rect.Scale = new Vector3(isLeft ? 1 : -1, 1, 1);
        card.onlineDot = card.playerProfilePic.OnlineDot();

        card.points = column.Plate(Plate.Chalk, isLeft ? width - 20 - points.X : 20, height - 30 - points.Y, points.X, points.Y, "Points");
        card.points.Add<Group>();
        card.pointsText = card.points.Fill(name: "Text").Write("", Styles.Score.Sized(points.Y * 0.84f).Centred(), Palette.Ink);
    }

    /// <summary>The action text in the second text colour, and below it the comment in bold.</summary>
    public static void Narration(UIActionResult card, Node area, TextStyle style)
    {
        area.Add<RightToLeftMirror>();
        area.Add<VerticalGroup>(group => (group.ExpandWidth, group.Alignment) = (true, new(0, 0.5f)));
        card.playerActionText = area.Fill(name: "Action").Write("", style, Palette.SecondText);
        card.outcomeCommentText = area.Fill(name: "Comment").Write("", style with { Weight = 800 });
    }

    /// <summary>Chevrons pointing in the winner's direction of attack.</summary>
    public static Image Arrows(Node parent, bool isLeft, float x, float y, string name) =>
        parent.Middle(150, 120, x, y, name).Show(new Chevrons(Palette.Blue.Lighter, Left: !isLeft));

    /// <summary>The title is stamped on; without a score it also flickers.</summary>
    public static Clip Stamp(this Clip clip, string title, float at, bool moves, bool flickers)
    {
        clip.Scale(title, moves ? 1.8f : 1, 1, Ease.OutCubic, at, at + 0.18f).Fade(title, 0, 1, at: at, until: at + 0.08f);
        for (var start = at + 0.3f; flickers && start < at + 0.8f; start += 0.3f)
            clip.Fade(title, 1, 0.35f, at: start, until: start + 0.12f).Fade(title, 0.35f, 1, at: start + 0.12f, until: start + 0.24f);
        return clip;
    }

    /// <summary>Fades in while growing, with a slight overshoot.</summary>
    public static Clip Pop(this Clip clip, string path, float at, bool moves) =>
        clip.Scale(path, moves ? 0.6f : 1, 1, Ease.OutBack, at, at + 0.26f).Fade(path, 0, 1, at: at, until: at + 0.12f);

    public static Clip Appear(this Clip clip, string path, float at, float seconds = 0.25f) => clip.Fade(path, 0, 1, at: at, until: at + seconds);

    public static Clip Hold(this Clip clip, string path, float alpha) => clip.Fade(path, alpha, alpha);
}
