/*
 * Defines the throw's animation clips as shared static values, which the screen, the thrower and
 * the targets hand to their players. Some lengths also time the routines that play them, so
 * changing a clip's duration can move later steps. Two private builders give the target guards and
 * the result panels a common base, to which a caller may add further tracks.
 */
using System.Numerics;
using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>The animation clips of the throw. The node names are those of <see cref="ChooseAndTapLayout"/>.</summary>
static class ThrowClips
{
    const string Opponent = "Opponent/Card";
    const string Result = "Result/Panel";

    public static readonly Clip Idle = Clip.Of("thrower waits", 1.6f)
        .Property("", nameof(UIThrower.Pose), 0f, 0f)
        .Move("", default, new(0, -8), Ease.Sine, 0, 0.8f)
        .Move("", new(0, -8), default, Ease.Sine, 0.8f)
        .Loop();

    /// <summary>The arm stays just short of half way until the ball has been released.</summary>
    public static readonly Clip Throw = Clip.Of("thrower throws", 0.85f)
        .Move("", default, new(22, -34), Ease.Sine, 0, 0.35f)
        .Move("", new(22, -34), default, Ease.Sine, 0.35f, 0.6f)
        .Property("", nameof(UIThrower.Pose), 0f, 0.49f, null, 0.35f, 0.6f)
        .Property("", nameof(UIThrower.Pose), 0.49f, 1f, Ease.OutCubic, 0.65f);

    /// <summary>
    /// InitAnim waits for this length before it shows the target buttons, so a longer clip also
    /// delays the first possible tap.
    /// </summary>
    public static readonly Clip Init = Clip.Of("throw opens", 0.8f)
        .Move(Opponent, new(0, 340), default, Ease.OutCubic, 0.2f, 0.55f)
        .Fade("Hint/Text", 0, 1, until: 0.2f);

    public static readonly Clip TargetsRise = Clip.Of("targets rise", 0.3f).Fade("", 0, 1, until: 0.15f).Move("", new(0, -50), default, Ease.OutBack);

    public static readonly Clip PlayersFadeOut = Clip.Of("hint fades", 0.15f).Fade("Hint/Text", 1, 0.3f);

    public static readonly Clip TitleStamps = Clip.Of("title stamps", 0.18f).Scale("", 1.8f, 1, Ease.OutCubic).Fade("", 0, 1, until: 0.08f);

    /// <summary>
    /// OutcomePhase spawns the success effect after half this length, at 0.4 s, while the reward is
    /// still growing towards its peak of 1.25 at 0.45 s.
    /// </summary>
    public static readonly Clip Success = PanelRises("throw scored", 0.8f)
        .Scale(Result + "/Reward", 1, 1.25f, Ease.OutCubic, 0.3f, 0.45f)
        .Scale(Result + "/Reward", 1.25f, 1, Ease.Sine, 0.45f, 0.7f);

    /// <summary>
    /// The track from 1 to 1 pins the reward at normal size, even if a Success clip was cut short
    /// while it was enlarged.
    /// </summary>
    public static readonly Clip Blocked = PanelRises("throw blocked", 0.4f).Scale(Result + "/Reward", 1, 1);

    public static readonly Clip TargetDefault = Clip.Of("target missed", 0.2f).Fade("Shade", 0, 1);

    /// <summary>
    /// The angles run 0, 6, -6, 6, -6 in steps of 0.12 s, and the last track returns from -6 to 0
    /// between 0.48 and 0.6 s. Each track starts at the angle where the one before ended, so the
    /// swing has no jumps.
    /// </summary>
    public static readonly Clip TargetHit = Enumerable.Range(0, 4)
        .Aggregate(Clip.Of("target swings", 0.6f), (clip, i) => clip.Rotate("", Swing(i - 1), Swing(i), Ease.Sine, i * 0.12f, (i + 1) * 0.12f))
        .Rotate("", Swing(3), 0, Ease.Sine, 0.48f);

    public static readonly Clip TargetScored = Clip.Of("target scored", 0.3f)
        .Scale("Ball", 0.6f, 1, Ease.OutBack)
        .Scale("Light", 0.3f, 1, Ease.OutCubic)
        .Fade("Light", 0, 1);

    public static readonly Clip TargetBlocked = Guard("target blocked", 1.8f);
    public static readonly Clip TargetGuarded = Guard("target guarded", 1.4f);

    static float Swing(int i) => i < 0 ? 0 : i % 2 == 0 ? 6 : -6;

    /// <summary>
    /// The shade track holds the shade clear, because a target that was missed has already been
    /// darkened by TargetDefault when its helmet appears.
    /// </summary>
    static Clip Guard(string name, float from) =>
        Clip.Of(name, 0.2f).Scale("Helmet", from, 1, Ease.OutCubic).Fade("Helmet", 0, 1, until: 0.08f).Fade("Shade", 0, 0);

    static Clip PanelRises(string name, float seconds) =>
        Clip.Of(name, seconds).Move(Result, new Vector2(0, -160), default, Ease.OutCubic, 0, 0.26f).Fade(Result, 0, 1, until: 0.12f);
}
