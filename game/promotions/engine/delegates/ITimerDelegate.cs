namespace Gridora.Promotions;

public interface ITimerDelegate
{
    /// <summary>Formats a countdown with at most the given number of units.</summary>
    string GetTimeLeftString(TimeSpan timeLeft, uint numberOfDateComponents);
}
