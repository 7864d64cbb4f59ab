namespace Gridora.Engine;

/// <summary>The clocks of the running frame.</summary>
public static class Time
{
    /// <summary>A frame never counts for more than this: after a hitch things move on, they don't jump.</summary>
    public const float MaxDelta = 1 / 3f;

    static double now;
    static double real;

    static Time() => Statics.OnReset(Reset);

    /// <summary>Game seconds since the last frame.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds since the last frame, whatever <see cref="Scale"/> says.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary>Game seconds since the start; never 0 once a frame has run.</summary>
    public static float Now => (float)now;

    /// <summary>Seconds since the process began, also through pauses.</summary>
    public static float Real => (float)real;

    /// <summary>How fast game time passes; at 0 it stands still.</summary>
    public static float Scale
    {
        get;
        set => field = Math.Max(0, value);
    } = 1;

    public static int Frame { get; private set; }

    /// <summary>A stored value: nothing in the engine moves in fixed steps.</summary>
    public static float FixedStep { get; set; } = 0.02f;

    internal static double ExactNow => now;

    internal static double ExactReal => real;

    internal static void Advance(double realSeconds)
    {
        var passed = Frame == 0 ? 1 / 60f : (float)Math.Clamp(realSeconds - real, 0, MaxDelta);
        real = realSeconds;
        Frame++;
        UnscaledDelta = passed;
        Delta = passed * Scale;
        now += Delta;
    }

    static void Reset()
    {
        now = real = 0;
        Delta = UnscaledDelta = 0;
        Scale = 1;
        Frame = 0;
        FixedStep = 0.02f;
    }
}
