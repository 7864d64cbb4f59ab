namespace Gridora.Ui;

/// <summary>Breath, cloth, a crowd: all frequencies at once, softer with each octave. Filters make a band of it.</summary>
sealed record Noise(float Length) : SoundLayer(Length)
{
    private protected override void Fill(Span<float> samples)
    {
        // Always the same chance: a sound is the same at every start.
        var chance = new Random(1 + samples.Length);
        float low = 0, middle = 0, high = 0;
        foreach (ref var sample in samples)
        {
            var white = chance.NextSingle() * 2 - 1;
            low += (white - low) * 0.01f;
            middle += (white - middle) * 0.08f;
            high += (white - high) * 0.5f;
            sample = 3 * low + 1.2f * middle + 0.5f * high;
        }
    }
}
