/*
 * Defines the clips as shared static data, which the layout and the components hand to their
 * ClipPlayers. A path in a clip starts at the node that carries the player, so an empty path is
 * that node itself: the face of a card for the flips and the tease, the whole row for the triple.
 * Spread turns a pose number into positions, tilts and a scale, while Glowing and Celebration
 * supply what a lively clip shares with its calm variant for reduced motion.
 */
using System.Numerics;
using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>The animation clips of the cards and the reward line. The node names are those of <see cref="SlotsLayout"/>.</summary>
static class SlotClips
{
    /// <summary>The distance between the centres of two cards.</summary>
    public const float CardStep = 348;

    const float MergedStep = 326;
    const float MergedDrop = -22;
    const float Tilt = 7;
    const float Growth = 1.1f;
    const float Dimming = 0.4f;

    /// <summary>When the side cards hit the middle one.</summary>
    const float Merge = 0.3f;

    /// <summary>
    /// Must stay above the clips. Static fields are set in textual order, so Show and Hide would
    /// otherwise read a zero vector and not turn.
    /// </summary>
    static readonly Vector3 edgeOn = new(0, 90, 0);

    /// <summary>
    /// The sides are swapped at 0.11 s, when the card is edge-on. The angle jumps from 90 to -90
    /// degrees there, so the front ends at 0 and not at 180, where it would be mirrored.
    /// </summary>
    public static readonly Clip Show = Clip.Of("card turns up", 0.3f)
        .Rotate("", Vector3.Zero, edgeOn, until: 0.11f)
        .Rotate("", -edgeOn, Vector3.Zero, Ease.OutCubic, 0.11f)
        .Hide("Back", 0.11f)
        .Show("Front", 0.11f)
        .Scale("", 1, 1.06f, Ease.Sine, 0, 0.15f)
        .Scale("", 1.06f, 1, Ease.Sine, 0.15f);

    public static readonly Clip Hide = Clip.Of("card turns down", 0.2f)
        .Rotate("", Vector3.Zero, -edgeOn, until: 0.07f)
        .Rotate("", edgeOn, Vector3.Zero, Ease.OutCubic, 0.07f)
        .Hide("Front", 0.07f)
        .Show("Back", 0.07f);

    public static readonly Clip TeaseCalmly = Glowing();
    /// <summary>
    /// Ten swings of 0.05 s fill the 0.5 s. Even ones go from -2 to 2 degrees and odd ones back, so
    /// each starts where the previous one ended.
    /// </summary>
    public static readonly Clip Tease = Enumerable.Range(0, 10).Aggregate(Glowing(), (clip, i) =>
        clip.Rotate("", i % 2 == 0 ? -2 : 2, i % 2 == 0 ? 2 : -2, Ease.Sine, i * 0.05f, (i + 1) * 0.05f));

    /// <summary>The row's resting pose.</summary>
    public static readonly Clip Rest = Spread(Clip.Of("cards rest", 0.01f), 0, 0, null, 0, 0.01f);

    public static readonly Clip TripleCalmly = Celebration().Scale("Title", 1, 1).Fade("Light/Rays", 0, 0);

    /// <summary>
    /// The side cards back off to pose -0.7 until 0.18 s, then close in until 0.42 s. The merge at
    /// 0.3 s falls within that second move.
    /// </summary>
    public static readonly Clip Triple = Spread(Spread(Celebration(), 0, -0.7f, Ease.OutCubic, 0, 0.18f), -0.7f, 1, Ease.OutBack, 0.18f, 0.42f)
        .Scale("Title", 1.8f, 1, null, Merge, Merge + 0.18f)
        .Fade("Light/Rays", 1, 1)
        .Scale("Light", 0.4f, 1, Ease.OutCubic, Merge, 0.7f);

    public static readonly Clip ResetTriple = Spread(Clip.Of("triple ends", 0.2f), 1, 0, Ease.OutCubic, 0, 0.2f)
        .Fade("Dim", Dimming, 0)
        .Fade("Light", 1, 0)
        .Fade("Title", 1, 0, until: 0.1f);

    public static readonly Clip RaysTurn = Clip.Of("rays turn", 30).Rotate("", 0, -360).Loop();

    public static readonly Clip RewardPops = Clip.Of("reward pops", 0.24f)
        .Scale("Content", 0.8f, 1.1f, Ease.OutCubic, 0, 0.14f)
        .Scale("Content", 1.1f, 1, Ease.Sine, 0.14f);

    public static readonly Clip MultiplierShows = Clip.Of("multiplier shows", 0.35f)
        .Scale("Content", 1, 1.45f, Ease.OutCubic, 0, 0.15f)
        .Scale("Content", 1.45f, 1, Ease.Sine, 0.15f);

    public static readonly Clip MultiplierBlinks = Clip.Of("multiplier blinks", 0.6f)
        .Fade("Content", 1, 0.4f, Ease.Sine, 0, 0.15f)
        .Fade("Content", 0.4f, 1, Ease.Sine, 0.15f, 0.3f)
        .Fade("Content", 1, 0.4f, Ease.Sine, 0.3f, 0.45f)
        .Fade("Content", 0.4f, 1, Ease.Sine, 0.45f);

    public static readonly Clip BonusBlinks = Clip.Of("bonus blinks", 0.45f)
        .Scale("", 1, 1.25f, Ease.OutCubic, 0, 0.15f)
        .Scale("", 1.25f, 1, Ease.Sine, 0.15f)
        .EndWhenDisabled();

    static Clip Glowing() => Clip.Of("card teases", 0.5f).Fade("Glow", 0, 1, until: 0.15f);

    /// <summary>
    /// The event reaches its method by name and turns the middle card into the combo card, so the
    /// calm variant needs it too.
    /// </summary>
    static Clip Celebration() => Clip.Of("triple", 1)
        .Fade("Dim", 0, Dimming, until: Merge)
        .Fade("Light", 0, 1, null, Merge - 0.05f, Merge + 0.1f)
        .Fade("Title", 0, 1, null, Merge, Merge + 0.06f)
        .Event(Merge, nameof(UISlotItems.AnimationEvent_OnComboMerge));

    /// <summary>Moves the cards between two poses: 0 is at rest, 1 is merged, and a negative value backs off.</summary>
    static Clip Spread(Clip clip, float from, float to, Curve? ease, float at, float until)
    {
        foreach (var (card, side) in new[] { ("Card0", -1), ("Card2", 1) })
        {
            // Lerp does not clamp, which is what makes negative poses work: at -0.7 the right card
            // stands at (363.4, 15.4), at 1 it stands at (326, -22).
            Vector2 Place(float pose) => Vector2.Lerp(new(side * CardStep, 0), new(side * MergedStep, MergedDrop), pose);
            clip.Move(card, Place(from), Place(to), ease, at, until).Rotate(card, -side * Tilt * from, -side * Tilt * to, ease, at, until);
        }

        return clip.Scale("Card1", float.Lerp(1, Growth, from), float.Lerp(1, Growth, to), ease, at, until);
    }
}
