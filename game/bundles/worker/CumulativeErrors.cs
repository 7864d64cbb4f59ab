namespace Gridora.Bundles;

/// <summary>The error points of one kind of operation on a bundle.</summary>
public sealed class CumulativeErrors
{
    public const int SmallErrorPoints = 1;
    public const int MediumErrorPoints = 40;
    public const int BigErrorPoints = 100;
    const int ConsecutiveErrorPointsThreshold = 3;
    const int MaxCumulativeErrorPoints = 100;

    public int ErrorPoints { get; private set; }

    public bool HasErrors => ErrorPoints > 0;

    /// <summary>Such a bundle ranks below the others and is retried more slowly.</summary>
    public bool HasConsecutiveErrors => ErrorPoints >= ConsecutiveErrorPointsThreshold;

    /// <summary>Such a bundle is not tried again until the game asks for it again.</summary>
    public bool IsCompromised => ErrorPoints >= MaxCumulativeErrorPoints;

    public override string ToString() => $"ErrorPoints: {ErrorPoints}";

    internal void Add(int points) => ErrorPoints += points;

    internal void Compromise() => ErrorPoints = MaxCumulativeErrorPoints;

    internal void ClearErrorPoints() => ErrorPoints = 0;
}
