using Gridora.Engine;

namespace Gridora.MatchPlay;

/// <summary>An animation of a result card, and the second at which it reveals the outcome.</summary>
[Data]
public sealed class ResultSequence
{
    readonly Clip moving;
    readonly Clip fading;

    /// <summary><paramref name="build"/> is told whether the clip may move things, or only fade them.</summary>
    public ResultSequence(Func<bool, Clip> build, float outcomeAt) => (moving, fading, OutcomeAt) = (build(true), build(false), outcomeAt);

    public float OutcomeAt { get; }
    public Clip Clip => Device.ReducedMotion ? fading : moving;
}
