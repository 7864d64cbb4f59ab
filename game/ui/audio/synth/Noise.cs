namespace Gridora.Ui;

/// <summary>Pink noise, for breath, cloth or a crowd. The layer's filters narrow it to a band.</summary>
public sealed record Noise(float Length) : SoundLayer(Length)
{
    private protected override void Fill(Span<float> samples)
    {
        // A fixed seed makes the sound identical on every run.
        var random = new Random(1 + samples.Length);
        float low = 0, middle = 0, high = 0;
        foreach (ref var sample in samples)
        {
            var white = random.NextSingle() * 2 - 1;
            low += (white - low) * 0.01f;
            middle += (white - middle) * 0.08f;
            high += (white - high) * 0.5f;
            sample = 3 * low + 1.2f * middle + 0.5f * high;
        }
    }
}
