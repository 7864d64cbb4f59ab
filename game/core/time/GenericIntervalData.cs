namespace Gridora.Core;

/// <summary>Steps through a list of retry delays, and then starts over.</summary>
public sealed class GenericIntervalData(params float[] intervalsInSeconds)
{
    int index = -1;

    /// <summary>The current delay; the first one until <see cref="TryToSelectNext"/> is called.</summary>
    public float Seconds => intervalsInSeconds[Math.Max(0, index)];

    /// <summary>Advances to the next delay. If none is left, resets and returns false.</summary>
    public bool TryToSelectNext()
    {
        index++;
        if (index < intervalsInSeconds.Length)
            return true;
        Reset();
        return false;
    }

    public void Reset() => index = -1;
}

public sealed record CustomSafeTimespan(DateTime TimeStart, DateTime TimeEnd);
