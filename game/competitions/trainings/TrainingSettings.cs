using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>Animation durations on the training field, in seconds.</summary>
public sealed class TrainingSettings : Asset
{
    public float MovePinAnimationTime = 0.6f;

    public float DelayBetweenPinMovements = 0.1f;

    public float GoToStadiumAnimationTime = 0.8f;
}
