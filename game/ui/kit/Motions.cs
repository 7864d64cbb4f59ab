using System.Numerics;
using Gridora.Engine;

namespace Gridora.Ui;

/// <summary>Shared animation clips. The node names in them are the ones that the kit's builders assign.</summary>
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

    /// <summary>A calmer entrance, for popups that should not startle the player.</summary>
    public static readonly Clip PopupFadeIn = Clip.Of("popup fades in", 0.22f).Fade("Panel", 0, 1);

    /// <summary>The pulsing glow of live content. The dot of the live tag blinks in sync with it.</summary>
    public static readonly Clip Live = Clip.Of("live", 1.6f)
        .Fade("", 1, 0.44f, Ease.Sine, 0, 0.8f)
        .Fade("", 0.44f, 1, Ease.Sine, 0.8f)
        .Loop(inStep: true);

    /// <summary>The pulse of a claimable item, synchronized across all rows.</summary>
    public static readonly Clip Claimable = Clip.Of("claimable", 1.2f)
        .Scale("", 1, 1.02f, Ease.Sine, 0, 0.6f)
        .Scale("", 1.02f, 1, Ease.Sine, 0.6f)
        .Loop(inStep: true);

    /// <summary>The pulse of the ball on a loading panel.</summary>
    public static readonly Clip Waiting = Clip.Of("waiting", 0.9f)
        .Scale("", 0.85f, 1.1f, Ease.Sine, 0, 0.45f)
        .Scale("", 1.1f, 0.85f, Ease.Sine, 0.45f)
        .Loop(inStep: true);

    /// <summary>The short pulse of a counter or bar that has just received an amount.</summary>
    public static readonly Clip Received = Clip.Of("received", 0.125f).Scale("", 1.12f, 1, Ease.OutCubic).EndWhenDisabled();

    /// <summary>The frame time for fades, capped so that a slow frame during screen creation does not skip the whole fade.</summary>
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
