namespace Gridora.Engine;

/// <summary>The game's only random source, so that a seed reproduces a run.</summary>
public static class Chance
{
    static Random random = new();

    static Chance() => Statics.OnReset(() => random = new Random());

    public static int Seed
    {
        set => random = new Random(value);
    }

    /// <summary>An integer from <paramref name="from"/> (inclusive) to <paramref name="to"/> (exclusive).</summary>
    public static int Int(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>A number between the two bounds, inclusive.</summary>
    public static float Float(float from, float to) => from + (float)(random.NextDouble() * (to - (double)from));
}
