namespace Gridora.Engine;

/// <summary>The timing of the current frame.</summary>
public static class Time
{
    /// <summary>The maximum frame delta, so that things don't jump after a hitch.</summary>
    public const float MaxDelta = 1 / 3f;

    static double now;
    static double real;
    static IPlatform? clock;

    static Time() => Statics.OnReset(Reset);

    /// <summary>Game seconds since the last frame.</summary>
    public static float Delta { get; private set; }

    /// <summary>Seconds since the last frame, ignoring <see cref="Scale"/>.</summary>
    public static float UnscaledDelta { get; private set; }

    /// <summary>Game seconds since the start; never 0 once a frame has run.</summary>
    public static float Now => (float)now;

    /// <summary>Seconds since the process started, including pauses, but not while the machine slept.</summary>
    public static float Real => (float)real;

    /// <summary><see cref="Real"/> for measuring short intervals: after weeks, a float moves in steps of half a second.</summary>
    public static double ExactReal => real;

    /// <summary>Like <see cref="Real"/>, but read from the platform now instead of at the start of the frame.</summary>
    public static float RealNow => (float)(clock?.RealSeconds ?? real);

    /// <summary>Like <see cref="RealNow"/>, but the machine's sleep counts too: for what goes on meanwhile, such as a server's countdown.</summary>
    public static float SinceStart => (float)((clock?.RealSeconds ?? real) + (clock?.SleptSeconds ?? 0));

    /// <summary>The speed of game time; 0 stops it.</summary>
    public static float Scale
    {
        get;
        set => field = Math.Max(0, value);
    } = 1;

    public static int Frame { get; private set; }

    /// <summary>Stored but unused: the engine has no fixed-step update.</summary>
    public static float FixedStep { get; set; } = 0.02f;

    internal static double ExactNow => now;

    /// <summary><see cref="ExactReal"/> at the previous frame.</summary>
    internal static double PreviousReal { get; private set; }

    internal static void ReadFrom(IPlatform platform) => clock = platform;

    internal static void Advance(double realSeconds)
    {
        var passed = Frame == 0 ? 1 / 60f : (float)Math.Clamp(realSeconds - real, 0, MaxDelta);
        PreviousReal = real;
        real = realSeconds;
        Frame++;
        UnscaledDelta = passed;
        Delta = passed * Scale;
        now += Delta;
    }

    static void Reset()
    {
        now = real = PreviousReal = 0;
        clock = null;
        Delta = UnscaledDelta = 0;
        Scale = 1;
        Frame = 0;
        FixedStep = 0.02f;
    }
}
