using SkiaSharp;

namespace Gridora.Engine;

static class Colours
{
    /// <summary>Interpolates between two colours. Channels are clamped when the factor is outside 0 to 1.</summary>
    internal static SKColor Mix(SKColor from, SKColor to, float share) => new(
        Level(float.Lerp(from.Red, to.Red, share)),
        Level(float.Lerp(from.Green, to.Green, share)),
        Level(float.Lerp(from.Blue, to.Blue, share)),
        Level(float.Lerp(from.Alpha, to.Alpha, share)));

    internal static byte Level(float value) => (byte)Math.Clamp(MathF.Round(value), 0, 255);
}
