namespace Gridora.Engine;

/// <summary>The one random source of the game: with the same seed the same things happen.</summary>
public static class Chance
{
    static Random random = new();

    static Chance() => Statics.OnReset(() => random = new Random());

    public static int Seed
    {
        set => random = new Random(value);
    }

    /// <summary>A whole number from <paramref name="from"/> up to, but not including, <paramref name="to"/>.</summary>
    public static int Int(int from, int to) => to <= from ? from : random.Next(from, to);

    /// <summary>A number between the two, both included.</summary>
    public static float Float(float from, float to) => from + (float)(random.NextDouble() * (to - (double)from));
}
