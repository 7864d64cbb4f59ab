/*
 * Checks curves built from keys and the predefined eases against their formulas.
 */
using Gridora.Engine;

namespace Gridora.Tests.Motion;

public class CurveTest
{
    [Fact]
    public void A_curve_is_linear_between_its_keys_and_constant_beyond_them()
    {
        // Keys are given out of order and must be sorted: the length is the last time, 4, and 1.5
        // lies halfway from 0 to 10, giving 5.
        var curve = new Curve(new(2, 10), new(1, 0), new(4, 0));
        Assert.Equal(4, curve.Length);
        Assert.Equal([0, 0, 5, 10, 5, 0], new[] { -1f, 1, 1.5f, 2, 3, 9 }.Select(curve.At));
        Assert.Equal((0, 0), (new Curve().Length, new Curve().At(1)));
    }

    public static TheoryData<Curve, Func<double, double>> Eases => new()
    {
        { Ease.Straight, t => t },
        { Ease.OutCubic, t => 1 - Math.Pow(1 - t, 3) },
        { Ease.OutBack, t => 1 + 2.70158 * Math.Pow(t - 1, 3) + 1.70158 * Math.Pow(t - 1, 2) },
        { Ease.InOut, t => t * t * (3 - 2 * t) },
        { Ease.Sine, t => (1 - Math.Cos(Math.PI * t)) / 2 },
    };

    [Theory]
    [MemberData(nameof(Eases))]
    public void Eases_follow_their_formulas(Curve ease, Func<double, double> formula)
    {
        for (var t = 0f; t <= 1; t += 0.05f)
            Assert.Equal(formula(t), ease.At(t), 0.004);
        // Repeated float additions may miss 1, so the end is checked separately, without
        // tolerance.
        Assert.Equal(1, ease.At(1));
    }
}
