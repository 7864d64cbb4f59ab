using System.Numerics;
using Gridora.Engine;
using Gridora.Ui.Look;

namespace Gridora.Ui;

/// <summary>Builders for speech balloons.</summary>
public static class Balloons
{
    const float TailLength = 36;
    const float TailFromPlace = 12;

    public static readonly Clip Grows = Clip.Of("balloon grows", 0.22f).Scale("", 0, 1, Ease.OutBack);
    public static readonly Clip Shrinks = Clip.Of("balloon shrinks", 0.14f).Scale("", 1, 0);

    /// <summary>
    /// Adds a balloon above or below the point that its tail points at. Its height fits its text. Add it last, so that it is drawn
    /// over its siblings.
    /// </summary>
    public static T Balloon<T>(this Node parent, float x, float y, bool above = true, float width = 400) where T : UIBalloonComponent, new()
    {
        // The node is at the tip of the tail, so the balloon scales from that point.
        var node = parent.At(x, y, 0, 0, "Balloon");
        var body = node.Middle(width, 100, name: "Body");
        body.Rect.Pivot = new Vector2(0.5f, above ? 0 : 1);
        body.Rect.Position = new Vector2(0, (TailLength + TailFromPlace) * (above ? 1 : -1));
        body.Add<VerticalGroup>(group =>
        {
            group.Padding = new Margins(28, 24, 28, 24);
            group.ExpandWidth = true;
        });
        body.Add<SizeFitter>().Height = Fit.Preferred;
        return node.Add<T>(balloon =>
        {
            balloon.baseWidth = width;
            balloon.balloonBg = body.Show(new Look.Balloon(width / 2, Below: above));
            balloon.textContent = body.Fill(name: "Text").Write("", Styles.Body.Centred(), Palette.Ink);
            balloon.anim = node.Add<ClipPlayer>();
        });
    }

    public static UIBalloonComponent Balloon(this Node parent, float x, float y, bool above = true, float width = 400) =>
        parent.Balloon<UIBalloonComponent>(x, y, above, width);
}
