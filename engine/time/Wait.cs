namespace Gridora.Engine;

/// <summary>What a routine yields in order to resume later. Yielding null waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>Waits for the end of this frame, after layout and drawing.</summary>
    public static Wait EndOfFrame { get; } = new FrameEnd();

    /// <summary>Waits in game time, which stops while <see cref="Time.Scale"/> is 0.</summary>
    public static Wait Seconds(float seconds) => new GameTime(Time.ExactNow + seconds);

    public static Wait RealSeconds(float seconds) => new RealTime(Time.ExactReal + seconds);

    /// <summary>Waits until the condition is true; it is checked once per frame.</summary>
    public static Wait Until(Func<bool> test) => new Condition(test);

    internal abstract bool IsOver { get; }

    // Tolerance, so that a rounding error in the summed frame times doesn't cost an extra frame.
    const double Rounding = 1e-6;

    sealed class FrameEnd : Wait
    {
        internal override bool IsOver => true;
    }

    sealed class GameTime(double until) : Wait
    {
        internal override bool IsOver => Time.ExactNow >= until - Rounding;
    }

    sealed class RealTime(double until) : Wait
    {
        internal override bool IsOver => Time.ExactReal >= until - Rounding;
    }

    sealed class Condition(Func<bool> test) : Wait
    {
        internal override bool IsOver => test();
    }
}
