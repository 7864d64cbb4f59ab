using Gridora.Engine;

namespace Gridora.Competitions;

/// <summary>How fast things move on the training field, in seconds.</summary>
public sealed class TrainingSettings : Asset
{
    /// <summary>A pin on the way to its new place.</summary>
    public float MovePinAnimationTime = 0.6f;

    /// <summary>Between one pin and the next.</summary>
    public float DelayBetweenPinMovements = 0.1f;

    /// <summary>The field on the way to another stadium.</summary>
    public float GoToStadiumAnimationTime = 0.8f;
}
