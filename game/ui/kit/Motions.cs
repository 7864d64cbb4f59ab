using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>How things move, where many do so alike. Names of nodes in here are those that the kit gives them.</summary>
public static class Motions
{
    const float PageSlide = 240;
    const float PageSeconds = 0.26f;

    public static readonly Clip PageFromLeft = PageFrom("left", -PageSlide, 0);
    public static readonly Clip PageFromRight = PageFrom("right", PageSlide, 0);
    public static readonly Clip PageFromTop = PageFrom("top", 0, PageSlide);
    public static readonly Clip PageFromBottom = PageFrom("bottom", 0, -PageSlide);

    public static readonly Clip PageFadeIn = Clip.Of("page fades in", PageSeconds).Fade("", 0, 1);

    public static readonly Clip PopupEnter = Clip.Of("popup enters", 0.22f)
        .Scale("Panel", 0.92f, 1, Ease.OutBack)
        .Fade("Panel", 0, 1);

    /// <summary>For what must not jump at the player.</summary>
    public static readonly Clip PopupFadeIn = Clip.Of("popup fades in", 0.22f).Fade("Panel", 0, 1);

    /// <summary>The glow of something that happens now; the dot beside the word blinks with it.</summary>
    public static readonly Clip Live = Clip.Of("live", 1.6f)
        .Fade("", 1, 0.44f, Ease.Sine, 0, 0.8f)
        .Fade("", 0.44f, 1, Ease.Sine, 0.8f)
        .Loop(inStep: true);

    /// <summary>Something to collect: all rows breathe in step.</summary>
    public static readonly Clip Claimable = Clip.Of("claimable", 1.2f)
        .Scale("", 1, 1.02f, Ease.Sine, 0, 0.6f)
        .Scale("", 1.02f, 1, Ease.Sine, 0.6f)
        .Loop(inStep: true);

    /// <summary>This frame's seconds for what fades while a screen is made: a frame that takes long must not swallow all of it.</summary>
    internal static float FadeStep => Math.Min(Time.UnscaledDelta, 1 / 30f);

    /// <summary>Plays a clip for as long as the node is active.</summary>
    public static Node Playing(this Node node, Clip clip)
    {
        node.Add<ClipPlayer>(player => (player.Clip, player.PlaysWhenEnabled) = (clip, true));
        return node;
    }

    static Clip PageFrom(string side, float x, float y) => Clip.Of("page enters from " + side, PageSeconds)
        .Move("Column", new Vector2(x, y), Vector2.Zero, Ease.OutCubic)
        .Fade("", 0, 1);
}
