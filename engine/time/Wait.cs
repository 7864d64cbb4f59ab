namespace Gridora.Engine;

/// <summary>What a routine can yield to be continued later. Yielding null waits for the next frame.</summary>
public abstract class Wait
{
    /// <summary>The end of this frame, when layout is done and the picture is drawn.</summary>
    public static Wait EndOfFrame { get; } = new FrameEnd();

    /// <summary>Game time: stands still while <see cref="Time.Scale"/> is 0.</summary>
    public static Wait Seconds(float seconds) => new GameTime(Time.ExactNow + seconds);

    public static Wait RealSeconds(float seconds) => new RealTime(Time.ExactReal + seconds);

    /// <summary>Until the test is true; it is asked once a frame.</summary>
    public static Wait Until(Func<bool> test) => new Condition(test);

    internal abstract bool IsOver { get; }

    // A sum of frame times may miss the wanted moment by a rounding error; that must not cost a frame.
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
